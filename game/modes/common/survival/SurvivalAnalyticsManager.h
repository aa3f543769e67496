#pragma once
#include "game/match/analytics/BotAnalyticsManagers.h"
#include "game/pawns/movement/DeathType.h"

namespace Kwex::Valdor {

class BasePlayer;

/// Says nothing of one who came back after their elimination, and has no pawn.
void SendPlayerKnockout(const IOrbisSyncSystem& round, const BasePlayer& player, int section, DeathType cause);

/// Reports the local player's knockout and medal, besides the bots. It stands on the object of the player manager.
class SurvivalAnalyticsManager : public BaseAnalyticsManager {
public:
    static void Describe(TypeBuilder<SurvivalAnalyticsManager>& type);

    void Init(Ref<IOrbisSyncSystem> orbisSyncSystem) final;

protected:
    explicit SurvivalAnalyticsManager(DeathType cause) : Cause(cause) {}

private:
    DeathType Cause;
};

} // namespace Kwex::Valdor
