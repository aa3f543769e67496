/*
 * Brings the booted game to one named screen and tells when it is there. Scripts enter a shared
 * map during static initialisation. Start prepares the backend, the last launch step and an
 * unattended player, all before the start scene loads. The launch step furnishes the player, Run
 * waits for the boot and hands over to the script of this name, and IsShown reports arrival or
 * throws.
 */
#include "tests/scenes/samples/ScreenSample.h"

#include "engine/input/Hand.h"
#include "engine/tasks/Clock.h"
#include "framework/application/Lookups.h"
#include "framework/scenes/SceneManager.h"
#include "game/domain/match/PlayerMatchResult.h"
#include "game/domain/news/News.h"
#include "game/domain/party/PartyUpdate.h"
#include "game/domain/player/Player.h"
#include "game/domain/player/PlayerParts.h"
#include "game/screens/launch/LaunchScene.h"
#include "game/services/account/IAccountService.h"
#include "game/services/match/IMatchService.h"
#include "game/services/news/INewsService.h"
#include "game/services/ranking/IRankingService.h"

#include <fmt/format.h>

#include <functional>
#include <map>

namespace Kwex::Valdor {

static constexpr TimeSpan LongestWayToASample = TimeSpan::FromSeconds(60);

// The map lives inside a function because Add runs during the static initialisation of other
// source files, whose order is not fixed. It is thus built on first use.
static std::map<std::string, ScreenSample::Script>& SampleScripts()
{
    static std::map<std::string, ScreenSample::Script> scripts;
    return scripts;
}

// A name that is taken keeps its first script, and the result is false.
bool ScreenSample::Add(std::string name, Script script)
{
    return SampleScripts().emplace(std::move(name), script).second;
}

std::vector<std::string> ScreenSample::Names()
{
    std::vector<std::string> names;
    for (const auto& [name, script] : SampleScripts())
        names.push_back(name);
    return names;
}

// The launch step holds a bare this, so it must not stay behind when the sample goes.
ScreenSample::~ScreenSample()
{
    LaunchScene::LastStep = nullptr;
    BootEnd.request_stop();
}

void ScreenSample::Start()
{
    Backend.ExportToEnvironment();
    LaunchScene::LastStep = [this] { return FurnishPlayer(); };
    UnattendedPlayer::Play({}, BootEnd.get_token()).Forget();
    Running = Run();
}

// The unattended player is told to stop before the script starts its own taps. Ref(this) lets the
// script share ownership of the sample. An unknown name makes at() throw, which IsShown passes on
// through Result.
Task<> ScreenSample::Run()
{
    co_await Until(RunningGame::HasBooted);
    BootEnd.request_stop();
    IsAtHome = true;
    co_await SampleScripts().at(Name)(Ref(this));
}

// Start must have run, since Running is empty until then. Asking a finished task for its Result
// rethrows what the script threw. The limit of 60 seconds is held against the clock's own
// RealTime, not against the moment of Start.
bool ScreenSample::IsShown() const
{
    if (Running->IsDone())
        Running->Result();
    if (Clock::Current().RealTime() > LongestWayToASample)
        throw Error(fmt::format("The sample of {} did not come to its screen.", Name));
    return IsAtHome && (SceneManager::HasScene(Name) ? UnattendedPlayer::HasReached(Name) : Running->IsDone());
}

Task<> ScreenSample::FurnishPlayer()
{
    // Cleared first, so that a later launch does not furnish the player again.
    LaunchScene::LastStep = nullptr;
    co_await SetPlayer(
        R"({"Name": "Pia", "FirstRename": false, "Skin": 2, "Skins": [0, 1, 2, 3, 4, 5], "Coins": 12480, "Gems": 240, "Level": 7,
        "Xp": 95, "Milestone": 3, "Features": ["Ranking", "GameMode"], "Stats": {"Matches": 23, "Wins": 4}})");
    for (const char* const companion : {"Lia", "Mia", "Tom"})
        Switch(fmt::format("companion-seat {} Pia", companion));
    Switch("companion-ready Lia");
    Switch("companion-ready Tom");
    const Ref<IMatchService> matches = GetService<IMatchService>();
    // Lia and Tom are ready and Mia is not, so exactly 2 ready slots show that the switches have
    // arrived.
    co_await Until([matches] { return std::ranges::count(matches->LastPartyUpdate()->Slots, true, &PartySlot::Ready) == 2; });

    // Or home would open them by itself.
    GetService<IRankingService>()->SetRankingSeen();
    const Ref<INewsService> news = GetService<INewsService>();
    for (const Ref<News>& item : news->AllNews()->News)
        if (item->Important)
            news->OnNewsSeen(item->Id);
}

// The old Bank is taken before the line is sent, or a quick push could be missed. Holding it also
// keeps its address from being reused, so the comparison of references is sound. Line breaks
// become spaces because the members are part of a single control line.
Task<> ScreenSample::SetPlayer(std::string members) const
{
    const Ref<PlayerLocal> player = GetService<IAccountService>()->PlayerLocal();
    const Ref<PlayerBank> before = player->Bank;
    std::ranges::replace(members, '\n', ' ');
    Switch(fmt::format("set {} {}", player->Id.ToString(), members));
    return Until([player, before] { return player->Bank != before; }).AsTask();
}

Task<> ScreenSample::PlayMatch(int place) const
{
    const Ref<IMatchService> matches = GetService<IMatchService>();
    // Results of an earlier match would otherwise end the wait at once.
    matches->ResetLastRewardAndLastRoundResult();
    Switch(fmt::format("match Pia {}", place));
    return Until([matches] { return matches->PlayerMatchResult() && matches->LastRoundResult(); }).AsTask();
}

void ScreenSample::Push(Ref<ISceneData> screen)
{
    GetManager<SceneManager>()->Push(std::move(screen));
}

void ScreenSample::OpenOverlay(Ref<ISceneData> overlay, bool withVisibleOverlay)
{
    GetManager<SceneManager>()->OpenOverlay(std::move(overlay), withVisibleOverlay).Forget();
}

Task<> ScreenSample::Tap(std::string path)
{
    // Looks up the topmost screen and the object anew at each check, since either may not exist
    // yet or may be replaced while a scene loads.
    const std::function<bool()> isInReach = [path] {
        const Ref<BaseScene> screen = RunningGame::Showing();
        const ObjectRef<SceneObject> target = screen ? screen->GetCanvas().Owner().FindAt(path) : nullptr;
        return target && Hand::CanTap(*target);
    };
    co_await Until(isInReach);
    co_await Hand::Tap(RunningGame::OnTop(path));
}

} // namespace Kwex::Valdor
