#pragma once
#include "game/domain/CallRanks.h"
#include "game/match/clock/BaseTimeSynchronizable.h"

namespace Kwex::Valdor {

class AnimatorToPath;

/// Holds recorded paths to the round's clock.
class AnimationPathSynchronizer final : public BaseTimeSynchronizable {
public:
    static void Describe(TypeBuilder<AnimationPathSynchronizer>& type);

    void EvaluateAnimation(bool enforce);

    /// Takes that of its own object.
    void GetAnimator();

    ObjectRef<AnimatorToPath> Animator;
    float LoopOffset = 0;
    float SpeedModifier = 1;
    float SyncTimeDifferenceTolerance = 0.05f;

private:
    int CallRank() const override { return CallRanks::Obstacle; }
    void OnStarted() override;
    void OnStep() override { EvaluateAnimation(false); }
    void OnUpdate() override { EvaluateAnimation(false); }
};

} // namespace Kwex::Valdor
