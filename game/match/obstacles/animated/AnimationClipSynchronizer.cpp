/*
 * Compares an animator's state time with the round's clock and jumps to the right place when the
 * two differ too much. OnStarted must find the clip's length first, since the offset and the
 * comparison are both counted in it. It then forces one jump, and each frame update corrects only
 * what lies beyond the tolerance.
 */
#include "engine/animation/Animator.h"
#include "game/domain/CallRanks.h"
#include "game/match/clock/BaseTimeSynchronizable.h"
#include "game/match/obstacles/animated/AnimationSynchronizer.h"
#include "game/match/playfield/Movers.h"

namespace Kwex::Valdor {

namespace {

/// Holds a clip, which is a looping state, closely to the round's clock.
class AnimationClipSynchronizer final : public BaseTimeSynchronizable, public IMover {
public:
    static void Describe(TypeBuilder<AnimationClipSynchronizer>& type)
    {
        type.Name("Kwex.Valdor.AnimationClipSynchronizer");
        type.Base<BaseTimeSynchronizable>();
        type.Base<IMover>();
        type.Required("AnimationClip", &AnimationClipSynchronizer::AnimationClip);
        type.Required("Animation", &AnimationClipSynchronizer::Animation);
        type.Member("TimeOffset01", &AnimationClipSynchronizer::TimeOffset01);
    }

    void EvaluateAnimation(bool enforce)
    {
        constexpr double Tolerance = 0.05;
        // Length is 0 until OnStarted has measured the clip; the remainder below cannot be taken
        // with it.
        if (!HasTimeProvider() || Length <= 0)
            return;
        // The offset is a share of the clip: with a length of 4, an offset of 0.25 and a clock at
        // 10, the due time is 11.
        const double due = Now() + double(TimeOffset01) * Length;
        // The remainder drops whole loops: with that length, a state at 15 where 11 is due shows
        // the same pose and is left alone.
        if (enforce || std::fmod(std::abs(Animation->StateTime() - due), Length) > Tolerance)
            JumpToTime(*Animation, AnimationClip, due);
    }

    std::string AnimationClip;
    ObjectRef<Animator> Animation;
    float TimeOffset01 = 0;

private:
    int CallRank() const override { return CallRanks::Obstacle; }

    void OnStarted() override
    {
        // A missing clip and one of no length both end as 0, and so both throw here.
        Length = Animation->LengthOf(AnimatorId(AnimationClip)).value_or(0);
        if (Length <= 0)
            throw NotFoundError("The animator of " + OwnerName() + " has no clip \"" + AnimationClip + "\" with a length.");
        EvaluateAnimation(true);
    }

    void OnUpdate() override { EvaluateAnimation(false); }

    float Length = 0;
};

LIST_TYPE(AnimationClipSynchronizer);

} // namespace

} // namespace Kwex::Valdor
