/*
 * Samples a clip into lists of positions and rotations, then moves the targets from those lists
 * instead of the animator. OnCreated records while the animator still exists, and OnStarted
 * removes it. From then on each frame shows the pose at Time and moves Time on by Speed, which
 * something else, such as AnimationPathSynchronizer, has to raise from 0.
 */
#include "game/match/obstacles/animated/AnimatorToPath.h"

#include "engine/animation/Animator.h"
#include "engine/base/Console.h"
#include "engine/objects/SceneObject.h"
#include "framework/logging/Log.h"
#include "game/match/obstacles/animated/AnimationSynchronizer.h"
#include "game/match/obstacles/animated/PathStep.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

void AnimatorToPath::Describe(TypeBuilder<AnimatorToPath>& type)
{
    type.Name("Kwex.Valdor.AnimatorToPath");
    type.Base<Component>();
    type.Base<IMover>();
    type.Member("Animator", &AnimatorToPath::Animator);
    type.Member("Clip", &AnimatorToPath::Clip);
    type.Member("FPS", &AnimatorToPath::FPS);
    type.Member("LerpLimit", &AnimatorToPath::LerpLimit);
    type.Required("Targets", &AnimatorToPath::Targets);
    type.Member("Speed", &AnimatorToPath::Speed);
}
LIST_TYPE(AnimatorToPath);

void AnimatorToPath::OnCreated()
{
    // A clip named in the scene is kept; only what is missing is looked up.
    if (!Animator || Clip.empty())
        GetClipFromAnimator();
    if (Animator)
        CreatePathFromAnimation();
}

void AnimatorToPath::OnStarted()
{
    // It steers the animator that is destroyed next, so it has to go as well.
    if (const auto synchronizer = Owner().Find<AnimationSynchronizer>())
        synchronizer->Destroy();
    if (Animator)
        Animator->DestroyNow(); // it puts its objects to rest, which must not come after their first pose
}

void AnimatorToPath::OnUpdate()
{
    // Shown before Time moves on, so a time set by Sync is not advanced before it is seen.
    SetValues(Time);
    Time += Clock::Current().FrameSeconds() * Speed;
}

void AnimatorToPath::GetClipFromAnimator()
{
    if (!Animator)
        Animator = Owner().Find<Orbis::Animator>();
    if (!Animator)
        return Console::Error("Animator is null");
    if (Clip.empty()) {
        Clip = Animator->StateName();
        Log::I(this, Clip);
    }
}

void AnimatorToPath::CreatePathFromAnimation()
{
    const AnimatorId clip(Clip);
    Length = Animator->LengthOf(clip).value_or(0);
    Log::I(this, fmt::format("Clip duration: {}", Length));
    // Recording again replaces the old lists instead of adding to them.
    AnimationPaths.clear();
    for (const ObjectRef<SceneObject>& target : Targets)
        AnimationPaths.push_back({target});
    // At 15 samples a second a clip of 2 seconds gives 30, the last at 29/15. An FPS or a length
    // of 0 gives none.
    for (float sample = 0; FPS > 0 && sample / FPS < Length; sample++) {
        // One sampling poses all targets, so the same index means the same moment in every list.
        Animator->Sample(clip, sample / FPS);
        for (AnimationPath& path : AnimationPaths) {
            path.Path.push_back(path.Target->Position());
            path.Rotations.push_back(path.Target->Rotation());
        }
    }
    // The sampling left the targets near the clip's end.
    ResetPositions();
}

void AnimatorToPath::ResetPositions() const
{
    if (AnimationPaths.empty() || AnimationPaths.front().Path.empty())
        return Console::Error("No animation paths found");
    SetValues(0);
}

void AnimatorToPath::SetValues(double time) const
{
    for (const AnimationPath& path : AnimationPaths) {
        // A clip without a length has recorded nothing, so this also keeps a Length of 0 out of
        // the division below.
        if (path.Path.empty())
            continue;
        // With 30 samples over 2 seconds, 2.5 wraps to 0.5 and gives 7.5: halfway between samples
        // 7 and 8. Beyond 29 the index is clamped, so the last pose is held until the loop
        // restarts, not blended into the first.
        PathStep step = PathStep::At(std::fmod(time, Length) / Length * double(path.Path.size()), path.Path.size());
        // With both ends the same, position and rotation stay at the earlier sample until the next
        // one is reached.
        if (glm::distance(path.Path[step.From], path.Path[step.To]) > LerpLimit)
            step.To = step.From;
        path.Target->SetPosition(glm::mix(path.Path[step.From], path.Path[step.To], step.Share));
        path.Target->SetRotation(glm::slerp(path.Rotations[step.From], path.Rotations[step.To], step.Share));
    }
}

} // namespace Kwex::Valdor
