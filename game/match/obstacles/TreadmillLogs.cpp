#include "game/match/obstacles/TreadmillLogs.h"

#include "engine/animation/Animator.h"
#include "engine/base/Random.h"
#include "engine/objects/SceneObject.h"

namespace Kwex::Valdor {

void TreadmillLogs::Describe(TypeBuilder<TreadmillLogs>& type)
{
    type.Name("Kwex.Valdor.TreadmillLogs");
    type.Base<KineTreadmill>();
    type.Member("AnimationSpeedModifier", &TreadmillLogs::AnimationSpeedModifier);
    type.Member("SequenceCurve", &TreadmillLogs::SequenceCurve);
    type.Member("LogSizeRandomizer", &TreadmillLogs::LogSizeRandomizer);
    type.Required("LogParent", &TreadmillLogs::LogParent);
    type.Member("LogAnimator", &TreadmillLogs::LogAnimator);
    type.Member("DecalParent", &TreadmillLogs::DecalParent);
    type.Member("DecalAnimator", &TreadmillLogs::DecalAnimator);
    type.Member("Param", &TreadmillLogs::Param);
}
LIST_TYPE(TreadmillLogs);

void TreadmillLogs::OnStarted()
{
    GatherLogs(*LogParent);
    for (const ObjectRef<SceneObject>& parent : DecalParent)
        if (parent)
            GatherLogs(*parent);
    const auto anySize = [this] { return Random::Range(LogSizeRandomizer.x, LogSizeRandomizer.y); };
    for (const ObjectRef<SceneObject>& log : Logs) {
        const float mirror = Random::Range(0, 2) == 0 ? -1 : 1;
        log->SetLocalScale(log->LocalScale() * Vector3{mirror * anySize(), anySize(), anySize()});
    }
}

void TreadmillLogs::OnUpdate()
{
    RollLogs(AnimationSpeedModifier);
    if (!HasTimeProvider())
        return;
    const int direction = static_cast<int>(SequenceCurve.Evaluate(Now()));
    for (const ObjectRef<Animator>& decal : DecalAnimator)
        if (decal)
            decal->SetInt(AnimatorId(Param), direction);
    if (LogAnimator)
        LogAnimator->SetInt(AnimatorId(Param), direction);
}

} // namespace Kwex::Valdor
