#pragma once
#include "game/match/analytics/BasePlayerAnalyticsManager.h"
#include "game/match/bots/WlfBotManager.h"
#include "game/match/players/BaseMultiplayerGameManager.h"
#include "game/match/players/BasePlayerManager.h"
#include "game/modes/truthcannons/TrcTriviaManager.h"

#include <optional>

// They stand together on one object.
namespace Kwex::Valdor {

class TrcPlayer final : public BasePlayer {
public:
    using BasePlayer::BasePlayer;
};

class TrcPlayerManager final : public BasePlayerManagerOf<TrcPlayer> {
public:
    static void Describe(TypeBuilder<TrcPlayerManager>& type);
};

class TrcMultiplayerGameManager final : public BaseMultiplayerGameManagerOf<TrcPlayerManager> {
public:
    static void Describe(TypeBuilder<TrcMultiplayerGameManager>& type);

private:
    void OnCreated() override { TriviaManager.emplace(*SetsParent, *HintController); }
    bool GameShouldRunSync() override;
    void GameInit() override;
    void GameSync(TimeSpan timeSinceStart) override;

    ObjectRef<SceneObject> SetsParent;
    ObjectRef<TrcHintController> HintController;
    std::optional<TrcTriviaManager> TriviaManager;
};

/// Also reports each cannon that the local player enters.
class TrcPlayerAnalyticsManager final : public BasePlayerAnalyticsManager {
public:
    static void Describe(TypeBuilder<TrcPlayerAnalyticsManager>& type);

    void Init(Ref<IOrbisSyncSystem> orbisSyncSystem) override;

private:
    void OnDisabled() override { Entries.clear(); }
    void Report(const std::string& affirmation, const std::string& answer, bool gotRight);

    ObjectRef<SceneObject> TriviaSetsParent;
    std::vector<Subscription> Entries;
};

class TrcBotManager final : public WlfBotManager {
public:
    static void Describe(TypeBuilder<TrcBotManager>& type);
};

} // namespace Kwex::Valdor
