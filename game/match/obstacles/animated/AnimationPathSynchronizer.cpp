/*
 * Steers an AnimatorToPath by the round's clock: it hands over the speed and moves the playback
 * when it has strayed. Both sides are compared in loops and the difference is judged in seconds. A
 * jump is forced at the start, and afterwards steps and frames alike check for drift.
 */
#include "engine/objects/SceneObject.h"
#include "game/domain/CallRanks.h"
#include "game/match/clock/BaseTimeSynchronizable.h"
#include "game/match/obstacles/animated/AnimationSynchronizer.h"
#include "game/match/obstacles/animated/AnimatorToPath.h"
#include "game/match/playfield/Movers.h"

namespace Kwex::Valdor {

namespace {

/// Holds recorded paths to the round's clock.
class AnimationPathSynchronizer final : public BaseTimeSynchronizable, public IMover {
public:
    static void Describe(TypeBuilder<AnimationPathSynchronizer>& type)
    {
        type.Name("Kwex.Valdor.AnimationPathSynchronizer");
        type.Base<BaseTimeSynchronizable>();
        type.Base<IMover>();
        type.Member("Animator", &AnimationPathSynchronizer::Animator);
        type.Member("LoopOffset", &AnimationPathSynchronizer::LoopOffset);
        type.Member("SpeedModifier", &AnimationPathSynchronizer::SpeedModifier);
        type.Member("SyncTimeDifferenceTolerance", &AnimationPathSynchronizer::SyncTimeDifferenceTolerance);
    }

    void EvaluateAnimation(bool enforce)
    {
        // Set before the clock is looked at, so the path also plays without one; the path's own
        // Speed begins at 0, which would hold it still.
        Animator->Speed = SpeedModifier;
        if (!HasTimeProvider() || Animator->Length <= 0)
            return;
        // In loops: with a length of 4, a clock at 10 and an offset of 0.25 this gives 2.75.
        const double due = double(Now()) / Animator->Length + LoopOffset;
        // Playback at 2.7 loops would be 0.2 seconds off, more than the default 0.05 plus the
        // slack of 0.1, so Sync puts it at 2.75. Whole loops of difference count too.
        if (enforce || std::abs(Animator->NormalizedTime() - due) * Animator->Length > SyncTimeDifferenceTolerance + ClockSlack)
            Animator->Sync(due);
    }

    /// Takes that of its own object.
    void GetAnimator() { Animator = Owner().Find<AnimatorToPath>(); }

    ObjectRef<AnimatorToPath> Animator;
    float LoopOffset = 0;
    float SpeedModifier = 1;
    float SyncTimeDifferenceTolerance = 0.05f;

private:
    int CallRank() const override { return CallRanks::Obstacle; }

    void OnStarted() override
    {
        // A reference set in the scene wins. One of the two must exist, since the evaluation uses
        // it unchecked.
        if (!Animator)
            GetAnimator();
        EvaluateAnimation(true);
    }

    void OnStep() override { EvaluateAnimation(false); }
    void OnUpdate() override { EvaluateAnimation(false); }
};

LIST_TYPE(AnimationPathSynchronizer);

} // namespace

} // namespace Kwex::Valdor
