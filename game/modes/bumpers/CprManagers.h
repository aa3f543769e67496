#pragma once
#include "game/match/analytics/BasePlayerAnalyticsManager.h"
#include "game/match/bots/WlfBotManager.h"
#include "game/match/players/BaseMultiplayerGameManager.h"
#include "game/match/players/BasePlayerManager.h"

// They stand together on one object, and add next to nothing to their bases.
namespace Kwex::Valdor {

class CprPlayer final : public BasePlayer {
public:
    using BasePlayer::BasePlayer;
};

class CprPlayerManager final : public BasePlayerManagerOf<CprPlayer> {
public:
    static void Describe(TypeBuilder<CprPlayerManager>& type);
};

class CprMultiplayerGameManager final : public BaseMultiplayerGameManagerOf<CprPlayerManager> {
public:
    static void Describe(TypeBuilder<CprMultiplayerGameManager>& type);

private:
    void GameInit() override;
};

class CprPlayerAnalyticsManager final : public BasePlayerAnalyticsManager {
public:
    static void Describe(TypeBuilder<CprPlayerAnalyticsManager>& type);
};

class CprBotManager final : public WlfBotManager {
public:
    static void Describe(TypeBuilder<CprBotManager>& type);
};

} // namespace Kwex::Valdor
