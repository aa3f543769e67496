/*
 * Visits the screens behind the launchers as a player would, by tapping buttons. Names gives the
 * launchers that Open can tap, and Leave finds its way back from whatever has come up. Both Open
 * and Leave look again and again until the wanted screen is there, and throw once their time is
 * over. Names and Open need the tools' screen on top.
 */
#include "tests/scenes/tools/LauncherTour.h"

#include "engine/input/Hand.h"
#include "engine/tasks/Clock.h"
#include "engine/tasks/Tasks.h"
#include "engine/widgets/TextField.h"
#include "game/debug/DebugToolsScene.h"
#include "game/widgets/ButtonController.h"
#include "tests/support/RunningGame.h"

namespace Kwex::Valdor {

namespace LauncherTour {

static constexpr std::string_view LaunchersPath = "SafeArea/List/Content/Launchers";
// Bounds Open and Leave separately and in real time, so one visit may take up to 360 seconds
// before it fails.
static constexpr TimeSpan LongestVisit = TimeSpan::FromSeconds(180);

/// What leads on, or out. The roulette and the podium end by themselves.
static constexpr std::pair<std::string_view, std::string_view> WaysOut[] = {
    {"Qualification", "ExitGameButton"},
    {"MatchResult", "ConfirmButton"},
    {"MatchResultOnboarding", "ConfirmButton"},
    {"MatchModes", "CloseButton"},
    {"PartyInputCode", "Cancel"},
    {"RankingEventEntryModal", "Close"},
    {"RankingEvent", "PlayerTooltip"},
    {"RankingEvent", "CloseButton"},
    {"RankingEventEndModal", "Action"},
    {"RankingEventInfoModal", "Action"},
    {"LumoRoad", "CloseButton"},
    {"ProductReceived", "Continue"},
    {"ProductReceivedContainer", "Open"},
    {"ProductReceivedContainer", "Skip"},
    {"ProductReceivedContainer", "Button"},
    {"Consent", "Action"},
    {"RateUs", "Close"},
    {"Feedback", "Close"},
    {"NetworkError", "Close"},
    {"PlayerConflictModal", "Close"},
    {"CharacterSelection", "CloseButton"},
};

// Gives the first button that is listed for this very screen and can be tapped now, in the order
// the buttons are found, not that of the table. Where a screen has several entries, whichever is
// ready is used. Comes back empty if none is, and Leave then tries again later.
static ObjectRef<SceneObject> WayOutOf(const BaseScene& screen)
{
    if (const ObjectRef<TextField> field = TextField::Focused())
        field->EndEditing(); // the keyboard that a finger is given may cover the way out
    for (const auto& button : screen.GetCanvas().Owner().FindAllBelow<ButtonController>()) {
        const std::string name = screen.SceneData()->SceneName();
        const std::pair<std::string_view, std::string_view> way{name, button->Owner().Name};
        if (std::ranges::count(WaysOut, way) > 0 && Hand::CanTap(button->Owner()))
            return button->Owner();
    }
    return {};
}

// The names are those of the buttons' objects, since Open uses them as paths below the same list.
std::vector<std::string> Names()
{
    std::vector<std::string> names;
    for (const auto& launcher : RunningGame::OnTop(LaunchersPath).FindAllBelow<ButtonController>())
        names.push_back(launcher->Owner().Name);
    return names;
}

Task<> Open(std::string name)
{
    co_await Hand::Tap(RunningGame::OnTop(LaunchersPath).At(name));
    // The clock starts after the tap, so only the coming of the screen counts against the limit.
    const TimeSpan deadline = Clock::Current().RealTime() + LongestVisit;
    while (!UnattendedPlayer::HasReached(name)) {
        if (Clock::Current().RealTime() > deadline)
            throw Error("The launcher did not open " + name + ".");
        co_await NextFrame();
    }
}

Task<> Leave()
{
    const TimeSpan deadline = Clock::Current().RealTime() + LongestVisit;
    // Ends at once if the tools already show. Otherwise each pass taps at most one button, so a
    // chain of screens is left one after another.
    while (!RunningGame::Showing<DebugToolsScene>()) {
        if (Clock::Current().RealTime() > deadline)
            throw Error("No way out of " + GetManager<SceneManager>()->TopScene()->SceneData()->SceneName() + ".");
        if (const Ref<BaseScene> screen = RunningGame::Showing())
            if (const ObjectRef<SceneObject> button = WayOutOf(*screen))
                co_await Hand::Tap(button);
        // Waits after a tap too, which gives the screen time to react before it is searched again.
        co_await Seconds(0.5);
    }
}

} // namespace LauncherTour

} // namespace Kwex::Valdor
