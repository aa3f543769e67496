#include "game/match/bots/NavPointsBotManager.h"

#include "engine/assets/Scenes.h"
#include "engine/base/Lists.h"
#include "engine/navigation/NavigationLink.h"
#include "game/match/bots/BaseBotManager.h"
#include "game/pawns/BaseItemHolder.h"
#include "game/pawns/VectorExtensions.h"
#include "game/pawns/bots/AnyOf.h"
#include "game/pawns/bots/RunnerBotController.h"

namespace Kwex::Valdor {

void NavPointsBotManager::Describe(TypeBuilder<NavPointsBotManager>& type)
{
    type.Name("Kwex.Valdor.NavPointsBotManager");
    type.Base<BaseBotMiniManager>();
    type.Member("NavLinks", &NavPointsBotManager::NavLinks);
    type.Member("ItemHolder", &NavPointsBotManager::ItemHolder);
}
LIST_TYPE(NavPointsBotManager);

void NavPointsBotManager::OnCreated()
{
    if (NavLinks.empty())
        GetNodeLinks();
}

void NavPointsBotManager::GetNodeLinks()
{
    NavLinks = Where(Scenes::Current().FindAll<NavigationLink>(), [&](const auto& link) { return IsInside(link->StartPoint()); });
}

void NavPointsBotManager::OnBotAdded(RunnerBotController& bot)
{
    Attempts[bot.Id()] = {AnyOf(NavLinks)};
}

void NavPointsBotManager::OnBotRemoved(RunnerBotController& bot)
{
    Attempts.erase(bot.Id());
    if (BaseBotManager::Instance)
        BaseBotManager::Instance->SetTarget(bot);
}

bool NavPointsBotManager::Steer(RunnerBotController& bot)
{
    constexpr float OnTheSpot = 0.5f;
    auto& [link, hasJumped] = Attempts.at(bot.Id());
    if (!link || (ItemHolder && !ItemHolder->HasItem()))
        return false;
    const Vector3 position = bot.Position();
    hasJumped = hasJumped && position.y >= link->StartPoint().y;
    const Vector3 goal = hasJumped ? link->EndPoint() : link->StartPoint();
    if (Distance2d(position, goal) >= OnTheSpot || !bot.IsGrounded()) {
        bot.OverrideGoTo(goal, *this);
        return true;
    }
    if (std::exchange(hasJumped, true)) {
        bot.OverrideGoTo(position, *this);
        return false;
    }
    bot.JumpPress(false);
    return true;
}

} // namespace Kwex::Valdor
