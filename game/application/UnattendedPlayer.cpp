/*
 * Plays the game through its own buttons, in tasks that look at the top screen again frame after
 * frame. A table says which button answers which screen; Answer taps it, sets a bot to work in a
 * match or presses the back key, while Explore taps at random between matches. PassTutorials runs
 * beside these loops and marks tutorials as done during the boot. While screens change there is no
 * top screen, and the loops wait.
 */
#include "game/application/UnattendedPlayer.h"

#include "engine/assets/Scenes.h"
#include "engine/base/Checked.h"
#include "engine/base/Random.h"
#include "engine/canvas/Canvas.h"
#include "engine/input/Hand.h"
#include "engine/objects/Scene.h"
#include "engine/tasks/Tasks.h"
#include "framework/application/BaseApplication.h"
#include "framework/application/Lookups.h"
#include "framework/scenes/BaseScene.h"
#include "framework/scenes/SceneManager.h"
#include "game/application/round/Autopilot.h"
#include "game/flow/MatchFlowController.h"
#include "game/match/scene/BaseMultiplayerGameScene.h"
#include "game/screens/launch/LaunchScene.h"
#include "game/services/onboarding/IOnboardingService.h"
#include "game/widgets/ButtonController.h"

namespace Kwex::Valdor::UnattendedPlayer {

namespace {

// One row: when Screen is on top, Button is the path of what to tap. A screen may have several
// rows, in order of preference.
struct Habit {
    std::string_view Screen;
    std::string_view Button; // below the screen's canvas
};

// Applied in every run, also in one that plays no matches, since the boot can't go on without
// them.
constexpr Habit BootHabits[] = {
    {"Consent", "Modal/Panel/Action"},
};

/// An overlay that isn't listed gets the back key.
constexpr Habit MatchHabits[] = {
    {"Home", "SafeArea/Right/Play/PartyReady/ReadyButton"},
    {"MatchResult", "SafeArea/Confirm/ConfirmButton"},
    {"RankingEventEndModal", "Frame/SafeArea/Panel/Action"},
    {"ProductReceivedContainer", "Screen/SafeArea/Open"},
    {"ProductReceivedContainer", "Screen/SafeArea/Skip"},
    {"ProductReceivedContainer", "Screen/SafeArea/Finish/Button"},
    {"ProductReceivedContainer", "Screen/SafeArea/Close/Button"},
    {"NetworkError", "Modal/Panel/Action"},
    {"RateUs", "Choice/Modal/Panel/Picture/Close"},
};

// Gives the overlay time to close. Without the pause the loop would press the key again in the
// next frames.
constexpr double SecondsBetweenBackKeys = 1;
constexpr double SecondsBetweenTaps = 0.7;
constexpr int TapsOfCuriosity = 8; // on a screen before it goes on, on average

/// Where curiosity would end the game or the account.
constexpr std::string_view NoPlacesToExplore[] = {"QuitGameModal", "DataManagementModal"};

// Looked up anew at each call and null while there is no manager, which the callers test for.
ObjectRef<SceneManager> Navigation()
{
    return Scenes::Current().Find<SceneManager>();
}

/// Null while screens change.
Ref<BaseScene> TopScreen()
{
    const ObjectRef<SceneManager> navigation = Navigation();
    return navigation && !navigation->IsTransitioning() ? navigation->TopScene() : nullptr;
}

std::string NameOfScreen(const BaseScene& screen)
{
    return screen.SceneData()->SceneName();
}

/// Of several, the first that can be reached.
SceneObject* ButtonOf(const BaseScene& screen, std::span<const Habit> habits)
{
    SceneObject* button = nullptr;
    // Goes on until a reachable button is found; if there is none, the last row's button remains.
    // For ProductReceivedContainer with Open out of reach and Skip in reach, the result is Skip,
    // and the two later rows are passed over. So a result that isn't null means that the screen is
    // listed, not that a tap would work.
    for (const Habit& habit : habits)
        if (habit.Screen == NameOfScreen(screen) && !(button && Hand::CanTap(*button)))
            button = &screen.GetCanvas().Owner().At(habit.Button);
    return button;
}

// Does at most one thing per call and relies on the loops to call it again. The Ref is taken by
// value, so the task keeps the screen while it waits.
Task<> Answer(Ref<BaseScene> screen, bool playsMatches)
{
    SceneObject* button = ButtonOf(*screen, BootHabits);
    if (!button && playsMatches)
        button = ButtonOf(*screen, MatchHabits);

    // A listed button that can't be tapped yet ends the call with nothing done, so a screen still
    // in motion isn't sent the back key.
    if (button) {
        if (Hand::CanTap(*button))
            co_await Hand::Tap(*button);
    } else if (playsMatches && screen.As<BaseMultiplayerGameScene>()) {
        // This is reached again and again while the match is on top, hence FindOrAdd: a second
        // call finds the first bot.
        screen->Owner().FindOrAdd<Autopilot>();
    } else if (playsMatches && screen->GetSceneType() == SceneType::Overlay) {
        co_await Hand::Push(Control::Escape);
        co_await RealSeconds(SecondsBetweenBackKeys);
    }
}

/// Any button that a tap would reach, the top bar's included.
ObjectRef<ButtonController> PickButton()
{
    // Looks through all current scenes and not just the top one, then drops what a tap wouldn't
    // reach. Range leaves out its upper end, so with three buttons the index is 0, 1 or 2.
    std::vector<ObjectRef<ButtonController>> buttons = Scenes::Current().FindAll<ButtonController>();
    std::erase_if(buttons, [](const auto& button) { return !Hand::CanTap(button->Owner()); });
    return buttons.empty() ? nullptr : buttons[Random::Range(0, int(buttons.size()))];
}

/// Neither in the boot nor in a match.
bool IsAtLeisure()
{
    // No flow controller counts as not at leisure, which covers the boot.
    const ObjectRef<MatchFlowController> flow = Scenes::Current().Find<MatchFlowController>();
    return flow && flow->IsIdle();
}

Task<> Explore(Ref<BaseScene> screen)
{
    co_await RealSeconds(SecondsBetweenTaps);
    // During the pause another screen may have come up or a match begun; then the choice is left
    // to the next turn of the loop.
    if (TopScreen() != screen || !IsAtLeisure())
        co_return;
    // The draw is one of 0 to 7, so about one turn in eight isn't curious and takes the screen's
    // usual way on.
    const bool isCurious = Random::Range(0, TapsOfCuriosity) > 0 && !Contains(NoPlacesToExplore, NameOfScreen(*screen));
    // With no button picked, the habits decide, and without a habit the back key. QuitGameModal is
    // never explored and has no row, so it is closed by the back key.
    if (const ObjectRef<ButtonController> button = isCurious ? PickButton() : nullptr)
        co_await Hand::Tap(&button->Owner());
    else if (ButtonOf(*screen, MatchHabits))
        co_await Answer(screen, true);
    else
        co_await Hand::Push(Control::Escape);
}

} // namespace

Task<> PlayAndExplore()
{
    PassTutorials().Forget();
    // The wait stands in the loop's step, so a frame passes even when there is no top screen.
    for (;; co_await NextFrame()) {
        if (const Ref<BaseScene> top = TopScreen())
            co_await (IsAtLeisure() ? Explore(top) : Answer(top, true));
    }
}

Task<> Play(std::string goal, std::stop_token end)
{
    // Runs beside the loop below and shares its token, so one stop ends both.
    PassTutorials(false, end).Forget();
    co_await PlayAsNewcomer(goal, end);
}

Task<> PlayAsNewcomer(std::string goal, std::stop_token end)
{
    while (!end.stop_requested()) {
        const Ref<BaseScene> top = TopScreen();
        // An empty goal matches no screen's name but also turns off the playing of matches, so
        // just the boot is answered. The token is read between answers: one that has begun is
        // carried through.
        if (top && NameOfScreen(*top) != goal)
            co_await Answer(top, !goal.empty());
        co_await NextFrame();
    }
}

Task<> PassTutorials(bool withFirstMatch, std::stop_token end)
{
    // Remembers the data it last worked on. A new boot brings new data, which differs from
    // `passed` and is handled once more.
    for (Ref<OnboardingData> passed; !end.stop_requested(); co_await NextFrame()) {
        const ObjectRef<BaseApplication> application = BaseApplication::Instance();
        if (!application || !Scenes::Current().Find<LaunchScene>())
            continue;
        const Ref<IOnboardingService> onboarding = GetService<IOnboardingService>();
        if (!onboarding->OnboardingData() || onboarding->OnboardingData() == passed)
            continue;
        passed = onboarding->OnboardingData();
        // Sets the flag for every flow but the first match, whose flag stays as it was: |= never
        // clears one.
        for (const Ref<BaseOnboarding>& flow : passed->Onboardings)
            flow->Completed |= flow->FlowType() != OnboardingFlowType::FirstMatch;
        if (withFirstMatch && !passed->Get<FirstMatchOnboarding>()->Completed)
            onboarding->CompleteOnboarding<FirstMatchOnboarding>();
    }
}

bool HasReached(const std::string& screen)
{
    // Reads the top scene without asking for a transition, since HasArrived is the test that
    // counts here.
    const Ref<BaseScene> top = Navigation() ? Navigation()->TopScene() : nullptr;
    return top && top->HasArrived() && NameOfScreen(*top) == screen;
}

} // namespace Kwex::Valdor::UnattendedPlayer
