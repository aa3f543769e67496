#pragma once
#include "game/domain/CallRanks.h"
#include "game/match/clock/BaseTimeSynchronizable.h"
#include "game/match/playfield/Movers.h"

namespace Orbis {
class Animator;
}

namespace Kwex::Valdor {

/// Holds a looping state of an animator to the round's clock. Without a clock the animator runs freely.
class AnimationSynchronizer : public BaseTimeSynchronizable, public IMover {
public:
    static void Describe(TypeBuilder<AnimationSynchronizer>& type);

    /// Unless enforced, it leaves a small drift alone. `lag` is by how many seconds the animator should be behind the clock.
    void EvaluateAnimation(bool enforce, float lag = 0);

    ObjectRef<Orbis::Animator> Animator;
    std::string AnimationName;
    float LoopOffset = 0;
    float SpeedModifier = 1; // the clock knows nothing of it: any other than 1 drifts, and is put back again and again
    float SyncTimeDifferenceTolerance = 0.05f;

private:
    int CallRank() const override { return CallRanks::Obstacle; }
    void OnStarted() override { EvaluateAnimation(true); }
    void OnStep() override;
    void OnUpdate() override;
};

/// Its flight calls Attack at each lunge.
class BeePusher final : public AnimationSynchronizer {
public:
    static void Describe(TypeBuilder<BeePusher>& type);

    void Attack();

private:
    ObjectRef<Orbis::Animator> BeeAnimator;
};

/// What is allowed on top of a synchroniser's own tolerance: the clock itself may snap by as much.
inline constexpr float ClockSlack = 0.1f;

/// Shows the state at that time. The bodies that it moves jump there, and so fling nobody.
void JumpToTime(Animator& animator, const std::string& state, double seconds);

} // namespace Kwex::Valdor
