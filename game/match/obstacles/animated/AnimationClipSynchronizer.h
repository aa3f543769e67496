#pragma once
#include "game/domain/CallRanks.h"
#include "game/match/clock/BaseTimeSynchronizable.h"

namespace Orbis {
class Animator;
}

namespace Kwex::Valdor {

/// Holds a clip, which is a looping state, closely to the round's clock.
class AnimationClipSynchronizer final : public BaseTimeSynchronizable {
public:
    static void Describe(TypeBuilder<AnimationClipSynchronizer>& type);

    void EvaluateAnimation(bool enforce);

    std::string AnimationClip;
    ObjectRef<Animator> Animation;
    float TimeOffset01 = 0;

private:
    int CallRank() const override { return CallRanks::Obstacle; }
    void OnStarted() override;
    void OnUpdate() override { EvaluateAnimation(false); }

    float Length = 0;
};

} // namespace Kwex::Valdor
