#pragma once
#include "game/match/bots/BaseBotManager.h"

#include <set>

namespace Kwex::Valdor {

/// For bots that go from one target to the next without end. It sets each up exactly once: those that are there when play
/// begins, and later ones as they are handed over.
class ErrandBotManager : public BaseBotManager {
public:
    static void Describe(TypeBuilder<ErrandBotManager>& type);

protected:
    /// Once, before the first bot.
    virtual void Prepare() {}
    /// Its settings, its handlers and its first target.
    virtual void InitBot(RunnerBotController& bot) = 0;

    /// None before play begins.
    std::vector<ObjectRef<RunnerBotController>> StartedBots() const;

    /// A bot whose target is under its feet, or out of reach, never arrives, and so would never ask again.
    void ChooseAnewWhenStranded(RunnerBotController& bot);

private:
    Routine StartBots() final;
    void GameTakeControl(RunnerBotController& bot) final;
    Routine ChooseAnew(ObjectRef<RunnerBotController> bot);

    bool HasStarted = false;
    std::set<std::int32_t> Stranded; // the bots that choose anew in the next frame
};

} // namespace Kwex::Valdor
