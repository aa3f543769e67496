/*
 * Plays the mode on a local clock: DidAppear() sets up the managers, and OnStep() then moves the
 * turns and hints along. The scene's script ends the step that waits for the player through
 * StartPuzzleOnboarding(), by the same clock. The state of the game lies in the managers, and the
 * scene itself keeps just the time and whether the set-up is done.
 */
#include "game/modes/patterntiles/tutorial/PtrMiniScene.h"

#include "engine/host/Engine.h"
#include "engine/objects/SceneObject.h"
#include "engine/text/Label.h"
#include "game/modes/common/seeds/SeedManager.h"
#include "game/modes/patterntiles/PtrManagers.h"
#include "game/modes/patterntiles/PtrTurnManager.h"
#include "game/modes/patterntiles/hints/PtrHintManager.h"
#include "game/modes/patterntiles/tiles/PtrTileGridManager.h"
#include "game/modes/patterntiles/tutorial/PtrMiniConfig.h"
#include "game/pawns/PawnController.h"
#include "game/services/account/IAccountService.h"
#include "game/widgets/debug/DebugSwitches.h"

namespace Kwex::Valdor {

void PtrMiniScene::Describe(TypeBuilder<PtrMiniScene>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.PtrMini.PtrMiniScene");
    type.Base<GuidedTutorialScene>();
    type.Required("DebugStep", &PtrMiniScene::DebugStep);
    type.Method("StartPuzzleOnboarding", &PtrMiniScene::StartPuzzleOnboarding);
    type.Method("ShowNpcHint", &PtrMiniScene::ShowNpcHint);
}
LIST_TYPE(PtrMiniScene);

Task<> PtrMiniScene::DidAppear()
{
    const Ref<PtrMiniConfig> config = GameModeConfig.As<PtrMiniConfig>();
    // The seed comes first, since the tile grid reads it in Init().
    Managers->Find<SeedManager>()->InitInOnboardingMode(config->Seed);
    Managers->Find<PtrTileGridManager>()->Init();
    Managers->Find<PtrPlayerManager>()->Init(nullptr, nullptr, nullptr, nullptr, config);
    // Must be set before the intro ends, because NextStep() then looks for it and would otherwise
    // go straight on to the first hint.
    Managers->Find<PtrTurnManager>()->SetOnboardingMode(
        {config->FirstSectionShape, config->FirstSectionColor, config->FirstSectionNumber});
    Managers->Find<PtrTileGridManager>()->OfferTriviaViews();
    // OnStep() makes no turns until this has completed and the flag below is set.
    co_await GuidedTutorialScene::DidAppear();
    Initialized = true;
}

PawnController& PtrMiniScene::GameCreateLocalPlayer()
{
    const Ref<PlayerLocal> player = GetService<IAccountService>()->PlayerLocal();
    return Managers->Find<PtrPlayerManager>()->CreateSinglePlayer(player->Profile->Username, player->Custom);
}

void PtrMiniScene::OnStep()
{
    // The clock also runs during the set-up, so if that takes 2 seconds, the first step is made at
    // about 2 and not at 0.
    TimeSinceStart = TimeSinceStart + TimeSpan::FromSeconds(Engine::StepSeconds());
    if (!Initialized)
        return;
    PtrTurnManager& turns = *Managers->Find<PtrTurnManager>();
    // The turns go first, so that Sync() sees the step of this tick and not that of the last.
    turns.CalculateTurnAndStep(TimeSinceStart);
    Managers->Find<PtrHintManager>()->Sync();
    if (DebugStep->IsRunning())
        DebugStep->SetText(turns.ToString());
}

void PtrMiniScene::DebugAddPanelListener()
{
    GetPersistentObject<DebugScreenManager>()->RegisterListener(*this);
}

void PtrMiniScene::OnScreenDebugUpdated(bool isEnabled)
{
    // Switches the label's parent, so whatever else lies below that comes and goes with it.
    DebugStep->Owner().Parent()->SetActive(isEnabled);
}

void PtrMiniScene::StartPuzzleOnboarding()
{
    // Only marks the step as finished, and the next OnStep() moves on from it. There must be a
    // current step, so this can't come before the first turn has been calculated.
    Managers->Find<PtrTurnManager>()->FinishCurrentStep(TimeSinceStart);
}

} // namespace Kwex::Valdor
