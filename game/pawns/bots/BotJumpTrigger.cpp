#include "game/pawns/bots/BotJumpTrigger.h"

#include "engine/base/Random.h"
#include "game/pawns/PlayerPart.h"
#include "game/pawns/bots/RunnerBotController.h"

namespace Kwex::Valdor {

void BotJumpTrigger::Describe(TypeBuilder<BotJumpTrigger>& type)
{
    type.Name("Kwex.Valdor.BotJumpTrigger");
    type.Base<Component>();
    type.Member("AlwaysJump", &BotJumpTrigger::AlwaysJump);
    type.Member("KeepJumpingInside", &BotJumpTrigger::KeepJumpingInside);
    type.Member("AlwaysDive", &BotJumpTrigger::AlwaysDive);
}
LIST_TYPE(BotJumpTrigger);

void BotJumpTrigger::OnTriggerStay(const Touch& touch)
{
    if (!KeepJumpingInside)
        return;
    double& next = NextJumps[touch.Other.Id()];
    if (next >= BotTime())
        return;
    next = BotTime() + Random::Range(1, 3);
    CheckJump(touch);
}

void BotJumpTrigger::CheckJump(const Touch& touch) const
{
    if (const auto bot = PlayerPart<RunnerBotController>(touch); bot && (AlwaysJump || !bot->IsDoubleDumb()))
        bot->JumpPress(AlwaysDive);
}

} // namespace Kwex::Valdor
