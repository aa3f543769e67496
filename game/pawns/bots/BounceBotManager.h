#pragma once
#include "game/pawns/bots/BaseBotMiniManager.h"

#include <map>

namespace Kwex::Valdor {

/// Leads bots onto a row of bumpers, and through the air to a landing. The bumpers are the colliders within its bounds whose
/// objects are named "Collider".
class BounceBotManager final : public BaseBotMiniManager {
public:
    static void Describe(TypeBuilder<BounceBotManager>& type);

private:
    void OnCreated() override;
    void OnBotAdded(RunnerBotController& bot) override;
    void OnBotRemoved(RunnerBotController& bot) override;
    bool Steer(RunnerBotController& bot) override;
    void GetBouncersInsideBounds();
    void SteerFlight(RunnerBotController& bot, double secondsInFlight);
    void SteerToBumper(RunnerBotController& bot);

    std::vector<Vector3> AfterBounceTargets; // in its own frame
    float BouncerForwardOffset = 1;

    std::vector<ObjectRef<SceneObject>> Bumpers;
    std::vector<Vector3> Landings;
    std::map<std::int32_t, double> HitTimes; // by bot
    float BumpersHeight = 0;
};

} // namespace Kwex::Valdor
