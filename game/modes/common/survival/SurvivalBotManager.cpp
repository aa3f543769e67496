/*
 * Splits the setup of bots at the start of play: StartBots handles those already live,
 * GameTakeControl the later ones.
 */
#include "game/modes/common/survival/SurvivalBotManager.h"

#include "game/pawns/bots/RunnerBotController.h"

namespace Kwex::Valdor {

void SurvivalBotManager::Describe(TypeBuilder<SurvivalBotManager>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Common.SurvivalBotManager");
    type.Base<BaseBotManager>();
}

std::vector<ObjectRef<RunnerBotController>> SurvivalBotManager::StartedBots() const
{
    return HasStarted ? LiveBots() : std::vector<ObjectRef<RunnerBotController>>();
}

Routine SurvivalBotManager::StartBots()
{
    Prepare();
    // Set after Prepare, so that no bot is set up through GameTakeControl before Prepare is done.
    HasStarted = true;
    for (const ObjectRef<RunnerBotController>& bot : LiveBots())
        InitBot(*bot);
    co_return;
}

void SurvivalBotManager::GameTakeControl(RunnerBotController& bot)
{
    // An earlier bot is left to the loop in StartBots.
    if (HasStarted)
        InitBot(bot);
}

} // namespace Kwex::Valdor
