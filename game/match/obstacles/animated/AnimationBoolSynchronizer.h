#pragma once
#include "engine/animation/Curve.h"
#include "game/domain/CallRanks.h"
#include "game/match/clock/BaseTimeSynchronizable.h"

namespace Orbis {
class Animator;
}

namespace Kwex::Valdor {

/// Switches a parameter by a curve. That counts from this object's own start, so clients differ: for what touches nobody.
class AnimationBoolSynchronizer final : public BaseTimeSynchronizable {
public:
    static void Describe(TypeBuilder<AnimationBoolSynchronizer>& type);

    void EvaluateAnimation();

private:
    int CallRank() const override { return CallRanks::Obstacle; }
    void OnStarted() override;
    void OnStep() override { EvaluateAnimation(); }

    ObjectRef<Orbis::Animator> Animator;
    std::string Parameter;
    Curve BoolCurve; // on above 0
    float TimeOffset = 0;
    float AnimationStartTime = 0;
};

} // namespace Kwex::Valdor
