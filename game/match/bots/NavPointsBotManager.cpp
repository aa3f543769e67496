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
    void OnCreated() override
    {
        if (NavLinks.empty())
            GetNodeLinks();
    }

    void OnBotAdded(RunnerBotController& bot) override { Chosen[bot.Id()] = AnyOf(NavLinks); }

    void OnBotRemoved(RunnerBotController& bot) override
    {
        Chosen.erase(bot.Id());
        if (BaseBotManager::Instance)
            BaseBotManager::Instance->SetTarget(bot);
    }

    /// By where it stands, not by what it has done, so that one who is bumped back down jumps again.
    bool Steer(RunnerBotController& bot) override
    {
        constexpr float Near = 1; // from there on a steered bot brakes as much as it runs, and in a crowd it comes no nearer
        const ObjectRef<NavigationLink>& link = Chosen.at(bot.Id());
        if (!link || (ItemHolder && !ItemHolder->HasItem()))
            return false;
        const Vector3 position = bot.Position(), start = link->StartPoint(), end = link->EndPoint();
        const bool isBeforeJump = bot.IsGrounded() && glm::distance(position, start) < glm::distance(position, end);
        const Vector3 goal = isBeforeJump ? start : end;
        if (Distance2d(position, goal) >= Near || !bot.IsGrounded()) {
            bot.OverrideGoTo(goal, *this);
            return true;
        }
        if (isBeforeJump) {
            bot.JumpPress(false);
            return true;
        }
        bot.OverrideGoTo(position, *this);
        return false;
    }

    std::vector<ObjectRef<NavigationLink>> NavLinks;
    ObjectRef<BaseItemHolder> ItemHolder; // if given, the links are used only while it has its item

    std::map<std::int32_t, ObjectRef<NavigationLink>> Chosen; // by bot
};

LIST_TYPE(NavPointsBotManager);

} // namespace

} // namespace Kwex::Valdor
