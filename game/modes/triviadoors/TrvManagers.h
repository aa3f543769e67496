#pragma once
#include "game/match/analytics/BasePlayerAnalyticsManager.h"
#include "game/match/clock/BaseTimeSynchronizable.h"
#include "game/match/players/BaseMultiplayerGameManager.h"
#include "game/match/players/BasePlayerManager.h"

// They stand together on one object, with the trivia manager and its hint manager.
namespace Kwex::Valdor {

struct GivenAnswer;

class TrvPlayer final : public BasePlayer {
public:
    using BasePlayer::BasePlayer;
};

class TrvPlayerManager final : public BasePlayerManagerOf<TrvPlayer> {
public:
    static void Describe(TypeBuilder<TrvPlayerManager>& type);
};

/// Reads the questions once, with the first tick that has any.
class TrvGameManager final : public BaseMultiplayerGameManagerOf<TrvPlayerManager> {
public:
    static void Describe(TypeBuilder<TrvGameManager>& type);

private:
    bool GameShouldRunSync() override;
    void GameInit() override;
};

class TrvPlayerAnalyticsManager final : public BasePlayerAnalyticsManager {
public:
    static void Describe(TypeBuilder<TrvPlayerAnalyticsManager>& type);
};

/// Reports each answer of the local player.
class TrvTriviaAnalyticsManager final : public BaseTimeSynchronizable {
public:
    static void Describe(TypeBuilder<TrvTriviaAnalyticsManager>& type);

private:
    void OnEnabled() override;
    void OnDisabled() override { Answers = {}; }
    void Report(const GivenAnswer& answer);

    Subscription Answers;
};

} // namespace Kwex::Valdor
