#include "engine/objects/SceneObject.h"
#include "engine/widgets/Toggle.h"
#include "framework/application/Lookups.h"
#include "game/debug/DebugButton.h"
#include "game/flow/MatchFlowController.h"
#include "game/flow/states/OnboardingStates.h"
#include "game/modes/ptr/tutorial/PtrMiniSceneData.h"
#include "game/modes/trv/tutorial/TrvMiniSceneData.h"
#include "game/modes/wlf/tutorial/WlfMiniSceneData.h"
#include "game/services/onboarding/IOnboardingService.h"
#include "game/widgets/ButtonController.h"

namespace Kwex::Valdor {

namespace {

/// A tutorial's row: whether it counts as completed. It reads that once, when it starts.
class DebugOnboarding : public Component {
public:
    static void Describe(TypeBuilder<DebugOnboarding>& type)
    {
        type.Name("Kwex.Valdor.Controller.Debug.Onboarding.DebugOnboarding");
        type.Base<Component>();
        type.Required("FlowType", &DebugOnboarding::FlowType);
        type.Required("Toggle", &DebugOnboarding::Toggle);
    }

    OnboardingFlowType FlowType = OnboardingFlowType::Unknown;
    ObjectRef<Orbis::Toggle> Toggle;

protected:
    void OnStarted() override
    {
        Toggle->SetIsOn(GetService<IOnboardingService>()->DebugIsOnboardingCompleted(FlowType));
        Toggle->ValueChanged.Subscribe(*this, &DebugOnboarding::OnToggleChanged);
    }

private:
    void OnToggleChanged(bool isOn) { GetService<IOnboardingService>()->DebugSetOnboardingCompleted(FlowType, isOn); }
};
LIST_TYPE(DebugOnboarding);

/// The row of a tutorial that can also be played from here.
class DebugMiniGameOnboarding final : public DebugOnboarding {
public:
    static void Describe(TypeBuilder<DebugMiniGameOnboarding>& type)
    {
        type.Name("Kwex.Valdor.Controller.Debug.Onboarding.DebugMiniGameOnboarding");
        type.Base<DebugOnboarding>();
        type.Required("PlayButton", &DebugMiniGameOnboarding::PlayButton);
    }

private:
    void OnStarted() override
    {
        DebugOnboarding::OnStarted();
        PlayButton->SetClick([this] { StartOnboarding(); });
    }

    void StartOnboarding() const
    {
        GetPersistentObject<MatchFlowController>()->DebugSetLoadingOnboardingGameState(
            Game(), FlowType, PlayingOnboardingState::MiniGameSessionList());
    }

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

    ObjectRef<ButtonController> PlayButton;
};
LIST_TYPE(DebugMiniGameOnboarding);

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
        for (const ObjectRef<DebugOnboarding>& row : Owner().Parent()->FindAllBelow<DebugOnboarding>())
            row->Toggle->SetIsOn(true);
        co_return;
    }
};
LIST_TYPE(DebugSkipAllOnboardings);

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
