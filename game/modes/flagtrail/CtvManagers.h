#pragma once
#include "game/match/analytics/BasePlayerAnalyticsManager.h"
#include "game/match/bots/WlfBotManager.h"
#include "game/match/players/BaseMultiplayerGameManager.h"
#include "game/match/players/BasePlayerManager.h"

// They stand together on one object.
namespace Kwex::Valdor {

class CtvFlagManager;
class CtvTriviaManager;

class CtvPlayer final : public BasePlayer {
public:
    using BasePlayer::BasePlayer;
};

class CtvPlayerManager final : public BasePlayerManagerOf<CtvPlayer> {
public:
    static void Describe(TypeBuilder<CtvPlayerManager>& type);
};

/// Also reports each gate that the local player enters.
class CtvPlayerAnalyticsManager final : public BasePlayerAnalyticsManager {
public:
    static void Describe(TypeBuilder<CtvPlayerAnalyticsManager>& type);

    using BasePlayerAnalyticsManager::Init;
    void Init(const CtvTriviaManager& triviaManager);

private:
    void OnDisabled() override { Entries.clear(); }

    std::vector<Subscription> Entries;
};

/// Reads the clues once, with the first tick that has any.
class CtvMultiplayerGameManager final : public BaseMultiplayerGameManagerOf<CtvPlayerManager> {
public:
    static void Describe(TypeBuilder<CtvMultiplayerGameManager>& type);

private:
    bool GameShouldRunSync() override;
    void GameInit() override;

    ObjectRef<SceneObject> SetsParent;
    ObjectRef<CtvFlagManager> FlagManager;
    ObjectRef<CtvPlayerAnalyticsManager> PlayerAnalyticsManager;
    Ref<CtvTriviaManager> TriviaManager;
};

class CtvBotManager final : public WlfBotManager {
public:
    static void Describe(TypeBuilder<CtvBotManager>& type);
};

} // namespace Kwex::Valdor
