#include "game/modes/common/bots/ErrandBotManager.h"

#include "game/pawns/bots/RunnerBotController.h"

namespace Kwex::Valdor {

void ErrandBotManager::Describe(TypeBuilder<ErrandBotManager>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Common.ErrandBotManager");
    type.Base<BaseBotManager>();
}

std::vector<ObjectRef<RunnerBotController>> ErrandBotManager::StartedBots() const
{
    return HasStarted ? LiveBots() : std::vector<ObjectRef<RunnerBotController>>();
}

void ErrandBotManager::ChooseAnewWhenStranded(RunnerBotController& bot)
{
    for (RunnerBotController::BotEvent* const mishap : {&bot.OnSearchFailed, &bot.OnNoRoute})
        mishap->Subscribe(*this, [this](RunnerBotController& lost, const auto&) { StartRoutine(ChooseAnew(lost)); });
}

/// Not at once: the next target may be refused too, and that might never end.
Routine ErrandBotManager::ChooseAnew(ObjectRef<RunnerBotController> bot)
{
    const std::int32_t id = bot->Id();
    if (!Stranded.insert(id).second)
        co_return;
    co_await NextFrame();
    Stranded.erase(id);
    if (bot)
        SetTarget(*bot);
}

Routine ErrandBotManager::StartBots()
{
    Prepare();
    HasStarted = true;
    for (const ObjectRef<RunnerBotController>& bot : LiveBots())
        InitBot(*bot);
    co_return;
}

void ErrandBotManager::GameTakeControl(RunnerBotController& bot)
{
    if (HasStarted)
        InitBot(bot);
}

} // namespace Kwex::Valdor
