#include "game/pawns/bots/BotDangerTrigger.h"

#include "game/pawns/PlayerPart.h"
#include "game/pawns/bots/RunnerBotController.h"

namespace Kwex::Valdor {

void BotDangerTrigger::Describe(TypeBuilder<BotDangerTrigger>& type)
{
    type.Name("Kwex.Valdor.BotDangerTrigger");
    type.Base<Component>();
}
LIST_TYPE(BotDangerTrigger);

void BotDangerTrigger::OnTriggerEnter(const Touch& touch)
{
    if (const auto bot = PlayerPart<RunnerBotController>(touch))
        bot->SetDanger(bot->GetTarget());
}

void BotDangerTrigger::OnTriggerExit(const Touch& touch)
{
    if (const auto bot = PlayerPart<RunnerBotController>(touch))
        bot->SetDanger(nullptr);
}

} // namespace Kwex::Valdor
