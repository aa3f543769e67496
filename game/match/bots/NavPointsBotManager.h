#pragma once
#include "game/pawns/bots/BaseBotMiniManager.h"

#include <map>

namespace Orbis {
class NavigationLink;
}

namespace Kwex::Valdor {

class BaseItemHolder;

/// Has bots jump along one of its links, and then hands them back to the mode.
class NavPointsBotManager final : public BaseBotMiniManager {
public:
    static void Describe(TypeBuilder<NavPointsBotManager>& type);

    /// Takes the links that start within its bounds; done at load where none are given.
    void GetNodeLinks();

private:
    struct Attempt {
        ObjectRef<NavigationLink> Link;
        bool HasJumped = false;
    };

    void OnCreated() override;
    void OnBotAdded(RunnerBotController& bot) override;
    void OnBotRemoved(RunnerBotController& bot) override;
    bool Steer(RunnerBotController& bot) override;

    std::vector<ObjectRef<NavigationLink>> NavLinks;
    ObjectRef<BaseItemHolder> ItemHolder; // if given, the links are used only while it has its item

    std::map<std::int32_t, Attempt> Attempts; // by bot
};

} // namespace Kwex::Valdor
