/*
 * Opens and leaves every launcher of the debug tools but the last, twice over, and expects as many
 * live objects after the second pass as after the first. Play begins with StandStill, which boots
 * the game, opens the tools and moves the player up the road. The last launcher starts the game
 * anew, so it is kept for the end, where the boot has to succeed a second time.
 */
#include "engine/base/Random.h"
#include "engine/host/Engine.h"
#include "engine/platform/Screen.h"
#include "engine/platform/Window.h"
#include "framework/settings/DeveloperTools.h"
#include "game/debug/DebugToolsScene.h"
#include "game/domain/player/Player.h"
#include "game/domain/road/PlayerProgress.h"
#include "game/screens/settings/account/PlayerSyncModalScene.h"
#include "game/services/account/IAccountService.h"
#include "tests/scenes/ApplicationSteps.h"
#include "tests/scenes/tools/LauncherTour.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

namespace {

class LaunchersSteps final : public ApplicationSteps {
public:
    static void Describe(TypeBuilder<LaunchersSteps>& type)
    {
        type.Name("Tests.LaunchersSteps");
        type.Base<ApplicationSteps>();
    }

private:
    // Has to come before the boot is over, as StandStill then opens the tools by key; OnDestroyed
    // takes the switch back.
    void OnCreated() override { DeveloperTools::TurnOn(); }

    void OnDestroyed() override
    {
        DeveloperTools::TurnOff();
        ApplicationSteps::OnDestroyed();
    }

    /// The usual stand-in would go on to answer the consent and the network error that the launchers open.
    bool PlaysTheBoot() const override { return true; }

    Task<> StandStill() override
    {
        co_await Booted();
        co_await GetThroughBoot();
        co_await Hand::Push(Control::F1);
        co_await Shown<DebugToolsScene>();

        // Far enough along the road to have passed levels, and a reward to redeem.
        const Ref<PlayerLocal> player = GetService<IAccountService>()->PlayerLocal();
        // The doubled braces are fmt's escape for single ones, so only the first pair is filled,
        // with the player's id.
        Backend->Control(fmt::format(R"(set {} {{"Level": 16, "Xp": 100, "PendingRewards": [8]}})", player->Id.ToString()));
        const std::function<bool()> hasArrived = [player] { return player->Level->HasUnlockedRewards(); };
        // The change is made at the backend and reaches the local player later, so the launchers
        // must wait for it.
        co_await WaitUntil(hasArrived, "the player is on the road");
    }

    Task<> GetThroughBoot()
    {
        std::stop_source end;
        UnattendedPlayer::PassTutorials(/*withFirstMatch=*/true, end.get_token()).Forget();
        UnattendedPlayer::PlayAsNewcomer({}, end.get_token()).Forget();
        co_await WaitUntil(RunningGame::HasBooted, "the game has booted");
        end.request_stop();
    }

    Task<> Play() override
    {
        co_await StandStill();
        std::vector<std::string> launchers = LauncherTour::Names();
        // Relies on the order of the list: the launcher that restarts the game must be its last,
        // and there must be at least one.
        const std::string restarting = launchers.back();
        launchers.pop_back();

        // The first pass is the measure, not the state before it, since what it leaves in the
        // caches may stay.
        const std::size_t afterOnePass = co_await Pass(launchers);
        TurnScreen();
        const std::size_t afterTwoPasses = co_await Pass(launchers);
        Expect(afterTwoPasses == afterOnePass,
            fmt::format("{} objects are alive, as after one pass, not {}", afterOnePass, afterTwoPasses));

        co_await Step(restarting);
        co_await LauncherTour::Open(restarting);
        co_await Shown<PlayerSyncModalScene>();
        co_await Seconds(1);
        co_await Tap("Modal/Panel/Action");
        const std::function<bool()> isLaunching = [] { return bool(Scenes::Current().Find<LaunchScene>()); };
        // The new launch has to be seen first, so that GetThroughBoot waits for this start and is
        // not content with the one before.
        co_await WaitUntil(isLaunching, "the game starts again");
        co_await GetThroughBoot();
        // The second turn, which gives an unshown screen its first shape back.
        TurnScreen();
    }

    /// Gives the number of objects that are alive after it.
    Task<std::size_t> Pass(std::vector<std::string> launchers)
    {
        for (const std::string& name : launchers) {
            co_await Step(name);
            Random::Restart(1); // other outfits would be other objects in the caches
            co_await LauncherTour::Open(name);
            co_await Seconds(1);
            co_await LauncherTour::Leave();
        }
        // Leaves time for what goes late to be gone before the objects are counted.
        co_await Seconds(5);
        co_return Engine::Current().TakeCensus().at("objects");
    }

    /// A window's shape is its owner's business.
    static void TurnScreen()
    {
        // Swaps the sides: 1080 by 1920 becomes 1920 by 1080. Both are read before the call, so
        // neither is overwritten early. With a window on show nothing is turned, and both passes
        // run in the same shape.
        if (Screen& screen = Engine::Get<Screen>(); !Engine::Get<Window>().IsShown())
            screen.Resize(screen.Height(), screen.Width());
    }
};
LIST_TYPE(LaunchersSteps);

} // namespace

} // namespace Kwex::Valdor
