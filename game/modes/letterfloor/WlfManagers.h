#pragma once
#include "game/match/analytics/BasePlayerAnalyticsManager.h"
#include "game/match/players/BaseMultiplayerGameManager.h"
#include "game/match/players/BasePlayerManager.h"

// They stand on one object, with the boards manager.
namespace Kwex::Valdor {

class WlfPlayer final : public BasePlayer {
public:
    using BasePlayer::BasePlayer;
};

class WlfPlayerManager final : public BasePlayerManagerOf<WlfPlayer> {
public:
    static void Describe(TypeBuilder<WlfPlayerManager>& type);
};

/// Lays the server's boards out, once: all four come in the same packet.
class WlfGameManager final : public BaseMultiplayerGameManagerOf<WlfPlayerManager> {
public:
    static void Describe(TypeBuilder<WlfGameManager>& type);

private:
    bool GameShouldRunSync() override;
    void GameInit() override;
};

class WlfPlayerAnalyticsManager final : public BasePlayerAnalyticsManager {
public:
    static void Describe(TypeBuilder<WlfPlayerAnalyticsManager>& type);
};

} // namespace Kwex::Valdor
