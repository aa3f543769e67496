#pragma once
#include "game/match/bots/BaseBotManager.h"

namespace Kwex::Valdor {

/// Sets each bot up exactly once: those that are there when play begins, and later ones as they are handed over.
class SurvivalBotManager : public BaseBotManager {
public:
    static void Describe(TypeBuilder<SurvivalBotManager>& type);

protected:
    /// Once, before the first bot.
    virtual void Prepare() {}
    /// Its settings, its handlers and its first target.
    virtual void InitBot(RunnerBotController& bot) = 0;

    /// None before play begins.
    std::vector<ObjectRef<RunnerBotController>> StartedBots() const;

private:
    Routine StartBots() final;
    void GameTakeControl(RunnerBotController& bot) final;

    bool HasStarted = false;
};

} // namespace Kwex::Valdor
