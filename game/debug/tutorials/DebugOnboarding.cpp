/*
 * Rows and buttons of a debug page that show, set and start the game's tutorials. The base row
 * reads its state from IOnboardingService, writes toggles back to it and calls the virtual
 * StartOnboarding from its play button. Mini-game rows answer by handing a scene to
 * MatchFlowController, menu rows by going home and, if needed, calling OnboardingController.
 * FlowType says which tutorial a row stands for and must fit the row's class, as both derived
 * classes throw for a type they do not know.
 */
#include "engine/objects/SceneObject.h"
#include "engine/widgets/Toggle.h"
#include "framework/application/Lookups.h"
#include "framework/scenes/SceneManager.h"
#include "game/debug/DebugButton.h"
#include "game/flow/MatchFlowController.h"
#include "game/flow/states/OnboardingStates.h"
#include "game/modes/letterfloor/tutorial/WlfMiniSceneData.h"
#include "game/modes/patterntiles/tutorial/PtrMiniSceneData.h"
#include "game/modes/triviadoors/tutorial/TrvMiniSceneData.h"
#include "game/screens/home/HomeSceneData.h"
#include "game/screens/onboarding/OnboardingController.h"
#include "game/services/onboarding/IOnboardingService.h"
#include "game/widgets/ButtonController.h"

#include <map>

namespace Kwex::Valdor {

namespace {

/// A tutorial's row: whether it counts as completed, which it reads once, when it starts. Some can also be played from here.
class DebugOnboarding : public Component {
public:
    static void Describe(TypeBuilder<DebugOnboarding>& type)
    {
        type.Name("Kwex.Valdor.Controller.Debug.Onboarding.DebugOnboarding");
        type.Base<Component>();
        type.Required("FlowType", &DebugOnboarding::FlowType);
        type.Required("Toggle", &DebugOnboarding::Toggle);
        // Not Required, because a row may come without a play button; OnStarted checks for it.
        type.Member("PlayButton", &DebugOnboarding::PlayButton);
    }

    OnboardingFlowType FlowType = OnboardingFlowType::Unknown;
    // Public because DebugSkipAllOnboardings sets it from outside.
    ObjectRef<Orbis::Toggle> Toggle;

protected:
    void OnStarted() override
    {
        // Set before subscribing, so that showing the stored state is not written back to the
        // service as if it were an edit.
        Toggle->SetIsOn(GetService<IOnboardingService>()->DebugIsOnboardingCompleted(FlowType));
        Toggle->ValueChanged.Subscribe(*this, &DebugOnboarding::OnToggleChanged);
        if (PlayButton)
            PlayButton->SetClick([this] { StartOnboarding(); });
    }

private:
    // Does nothing in a plain row, so a play button has an effect only where a derived class
    // overrides this.
    virtual void StartOnboarding() const {}
    void OnToggleChanged(bool isOn) { GetService<IOnboardingService>()->DebugSetOnboardingCompleted(FlowType, isOn); }

    ObjectRef<ButtonController> PlayButton;
};
LIST_TYPE(DebugOnboarding);

// Plays a mini-game's tutorial through the match flow. It serves the first, second and third
// mini-game types only.
class DebugMiniGameOnboarding final : public DebugOnboarding {
public:
    static void Describe(TypeBuilder<DebugMiniGameOnboarding>& type)
    {
        type.Name("Kwex.Valdor.Controller.Debug.Onboarding.DebugMiniGameOnboarding");
        type.Base<DebugOnboarding>();
    }

private:
    void StartOnboarding() const override
    {
        // Game() runs before the call it is an argument of, so a FlowType that does not fit throws
        // and this change of state is never asked for.
        GetPersistentObject<MatchFlowController>()->DebugSetLoadingOnboardingGameState(
            Game(), FlowType, PlayingOnboardingState::MiniGameSessionList());
    }

    // Makes a new scene on each call: SecondMiniGame, for example, gives a TrvMiniSceneData. Any
    // type but the three, the default Unknown included, throws instead of playing some other game.
    Ref<BaseSinglePlayerGameSceneData> Game() const
    {
        switch (FlowType) {
        case OnboardingFlowType::FirstMiniGame:
            return MakeRef<WlfMiniSceneData>(/*finalGame=*/true);
        case OnboardingFlowType::SecondMiniGame:
            return MakeRef<TrvMiniSceneData>(true);
        case OnboardingFlowType::ThirdMiniGame:
            return MakeRef<PtrMiniSceneData>(true);
        default:
            throw InvalidOperationError(NameOf(FlowType) + " is no mini-game.");
        }
    }
};
LIST_TYPE(DebugMiniGameOnboarding);

// Pointers to members, so that one piece of code can handle each of these tutorials: the first
// asks the service whether it should start now, the second starts it on the controller.
struct MenuTutorial {
    bool (IOnboardingService::*IsDue)() const;
    void (OnboardingController::*Start)();
};

// A type needs an entry here before a menu row can play it. The names do not always match:
// LumoRoadSecondOpen is started by the method for the others' redeem.
const std::map<OnboardingFlowType, MenuTutorial> MenuTutorials{
    {OnboardingFlowType::Nickname,
        {&IOnboardingService::ShouldStartNickname, &OnboardingController::DebugStartNicknameOnboarding}},
    {OnboardingFlowType::LumoRoadTooltip,
        {&IOnboardingService::ShouldStartLumoRoadTooltip, &OnboardingController::DebugStartLumoRoadTooltipOnboarding}},
    {OnboardingFlowType::LumoRoadFirstRedeem,
        {&IOnboardingService::ShouldStartLumoRoadFirstRedeem, &OnboardingController::DebugStartLumoRoadFirstRedeemOnboarding}},
    {OnboardingFlowType::LumoRoadSecondOpen,
        {&IOnboardingService::ShouldStartLumoRoadSecondOpen, &OnboardingController::DebugStartLumoRoadOthersRedeemOnboarding}},
};

/// The row of a tutorial that plays at home, where one that is due starts by itself.
class DebugMenuOnboarding final : public DebugOnboarding {
public:
    static void Describe(TypeBuilder<DebugMenuOnboarding>& type)
    {
        type.Name("Kwex.Valdor.Controller.Debug.Onboarding.DebugMenuOnboarding");
        type.Base<DebugOnboarding>();
    }

private:
    void StartOnboarding() const override
    {
        // Looked up first, so that a type without an entry throws from at() before the scenes are
        // replaced.
        const MenuTutorial& tutorial = MenuTutorials.at(FlowType);
        GetManager<SceneManager>()->ReplaceAll({MakeRef<HomeSceneData>(/*openedFromLaunchScene=*/false)});
        // Starting a tutorial that is due would start it a second time, so this steps in only for
        // one that is not. For Nickname, a true ShouldStartNickname leaves it to home, and a false
        // one leads to DebugStartNicknameOnboarding. The outer brackets are needed because a call
        // binds tighter than .* does.
        if (!(*GetService<IOnboardingService>().*tutorial.IsDue)())
            (*GetPersistentObject<OnboardingController>().*tutorial.Start)();
    }
};
LIST_TYPE(DebugMenuOnboarding);

/// Ticks the rows beside it.
class DebugSkipAllOnboardings final : public DebugButton {
public:
    static void Describe(TypeBuilder<DebugSkipAllOnboardings>& type)
    {
        type.Name("Kwex.Valdor.Controller.Debug.Onboarding.DebugSkipAllOnboardings");
        type.Base<DebugButton>();
    }

private:
    Task<> OnClickButton() override
    {
        // The search goes down from the parent, so rows elsewhere are left alone. It sets the
        // toggles rather than calling the service, and relies on each row's OnToggleChanged to
        // store the change, which keeps what is shown and what is stored together.
        for (const ObjectRef<DebugOnboarding>& row : Owner().Parent()->FindAllBelow<DebugOnboarding>())
            row->Toggle->SetIsOn(true);
        // Nothing here waits, but without a co_return this would not be a coroutine and would have
        // to return a task itself.
        co_return;
    }
};
LIST_TYPE(DebugSkipAllOnboardings);

// Takes the match flow to its match result state. Unlike the rows it has no FlowType, and it does
// not set a tutorial's completed mark itself.
class DebugOpenMatchResultOnboarding final : public DebugButton {
public:
    static void Describe(TypeBuilder<DebugOpenMatchResultOnboarding>& type)
    {
        type.Name("Kwex.Valdor.Controller.Debug.Onboarding.DebugOpenMatchResultOnboarding");
        type.Base<DebugButton>();
    }

private:
    Task<> OnClickButton() override { co_return GetPersistentObject<MatchFlowController>()->DebugSetMatchResultGameState(); }
};
LIST_TYPE(DebugOpenMatchResultOnboarding);

} // namespace

} // namespace Kwex::Valdor
