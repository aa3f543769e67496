#include "engine/assets/Scenes.h"
#include "engine/base/Lists.h"
#include "engine/navigation/NavigationLink.h"
#include "game/match/bots/BaseBotManager.h"
#include "game/pawns/BaseItemHolder.h"
#include "game/pawns/VectorExtensions.h"
#include "game/pawns/bots/AnyOf.h"
#include "game/pawns/bots/BaseBotMiniManager.h"
#include "game/pawns/bots/RunnerBotController.h"

#include <map>

namespace Kwex::Valdor {

namespace {

/// Has bots jump along one of its links, and then hands them back to the mode.
class NavPointsBotManager final : public BaseBotMiniManager {
public:
    static void Describe(TypeBuilder<NavPointsBotManager>& type)
    {
        type.Name("Kwex.Valdor.NavPointsBotManager");
        type.Base<BaseBotMiniManager>();
        type.Member("NavLinks", &NavPointsBotManager::NavLinks);
        type.Member("ItemHolder", &NavPointsBotManager::ItemHolder);
    }

    /// Takes the links that start within its bounds; done at load where none are given.
    void GetNodeLinks()
    {
        NavLinks
            = Where(Scenes::Current().FindAll<NavigationLink>(), [&](const auto& link) { return IsInside(link->StartPoint()); });
    }

private:
    struct Attempt {
        ObjectRef<NavigationLink> Link;
        bool HasJumped = false;
    };

    void OnCreated() override
    {
        if (NavLinks.empty())
            GetNodeLinks();
    }

    void OnBotAdded(RunnerBotController& bot) override { Attempts[bot.Id()] = {AnyOf(NavLinks)}; }

    void OnBotRemoved(RunnerBotController& bot) override
    {
        Attempts.erase(bot.Id());
        if (BaseBotManager::Instance)
            BaseBotManager::Instance->SetTarget(bot);
    }

    bool Steer(RunnerBotController& bot) override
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

    std::vector<ObjectRef<NavigationLink>> NavLinks;
    ObjectRef<BaseItemHolder> ItemHolder; // if given, the links are used only while it has its item

    std::map<std::int32_t, Attempt> Attempts; // by bot
};

LIST_TYPE(NavPointsBotManager);

} // namespace

} // namespace Kwex::Valdor
