/*
 * Sets one animator parameter on or off from a curve, read at the time since this object started.
 * OnStarted notes the clock and evaluates once, and each physics step then evaluates again.
 * Without a clock nothing is written, and the parameter keeps its value.
 */
#include "engine/animation/Animator.h"
#include "engine/animation/Curve.h"
#include "game/domain/CallRanks.h"
#include "game/match/clock/BaseTimeSynchronizable.h"
#include "game/match/playfield/Movers.h"

namespace Kwex::Valdor {

namespace {

/// Switches a parameter by a curve. That counts from this object's own start, so clients differ: for what touches nobody.
class AnimationBoolSynchronizer final : public BaseTimeSynchronizable, public IMover {
public:
    static void Describe(TypeBuilder<AnimationBoolSynchronizer>& type)
    {
        type.Name("Kwex.Valdor.AnimationBoolSynchronizer");
        type.Base<BaseTimeSynchronizable>();
        type.Base<IMover>();
        type.Required("Animator", &AnimationBoolSynchronizer::Animator);
        type.Required("Parameter", &AnimationBoolSynchronizer::Parameter);
        type.Required("BoolCurve", &AnimationBoolSynchronizer::BoolCurve);
        type.Member("TimeOffset", &AnimationBoolSynchronizer::TimeOffset);
    }

    void EvaluateAnimation()
    {
        // With a start at 12, an offset of 0.5 and a clock at 14, the curve is read at 2.5. A
        // value of exactly 0 counts as off.
        if (HasTimeProvider())
            Animator->SetBool(AnimatorId(Parameter), BoolCurve.Evaluate(Now() - AnimationStartTime + TimeOffset) > 0);
    }

private:
    int CallRank() const override { return CallRanks::Obstacle; }

    void OnStarted() override
    {
        // Must come before the first evaluation, which subtracts it. If there is no clock yet, the
        // start stays 0, and the curve later runs on the clock's whole time.
        AnimationStartTime = HasTimeProvider() ? Now() : 0;
        EvaluateAnimation();
    }

    void OnStep() override { EvaluateAnimation(); }

    ObjectRef<Orbis::Animator> Animator;
    std::string Parameter;
    Curve BoolCurve; // on above 0
    float TimeOffset = 0;
    float AnimationStartTime = 0;
};

LIST_TYPE(AnimationBoolSynchronizer);

} // namespace

} // namespace Kwex::Valdor
