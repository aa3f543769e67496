/*
 * Fills the loading screen's panel for one game mode: Init hands the name, icon and tutorial
 * picture to their widgets and, for modes without onboarding, passes the medal and party data on
 * to the info panel.
 */
#include "game/match/display/loading/LoadingGameModeController.h"

#include "engine/canvas/Image.h"
#include "engine/graphics/Sprite.h"
#include "game/domain/match/Medal.h"
#include "game/domain/party/PartyUpdate.h"
#include "game/match/display/GameInfoController.h"
#include "game/widgets/TextController.h"
#include "game/widgets/modes/GameModeConfig.h"

namespace Kwex::Valdor {

void LoadingGameModeController::Describe(TypeBuilder<LoadingGameModeController>& type)
{
    type.Name("Kwex.Valdor.Controller.Loading.LoadingGameModeController");
    type.Base<Component>();
    type.Required("TextGameName", &LoadingGameModeController::TextGameName);
    type.Required("GameInfoController", &LoadingGameModeController::GameInfoController);
    type.Required("GameModeIcon", &LoadingGameModeController::GameModeIcon);
    type.Required("GameModeTutorialImage", &LoadingGameModeController::GameModeTutorialImage);
}
LIST_TYPE(LoadingGameModeController);

void LoadingGameModeController::Init(const GameModeConfig& gameModeConfig, const Ref<MiniGameMedal>& medalCriteria,
    const Ref<PartyUpdate>& partyUpdate, bool useMedals)
{
    // This goes in as a text key, not as the words to show.
    TextGameName->SetTextKey(gameModeConfig.General.GameModeName);
    // With onboarding the info panel is left as it stands, and medalCriteria, partyUpdate and
    // useMedals go unused.
    if (!gameModeConfig.Onboarding)
        GameInfoController->Init(gameModeConfig, medalCriteria, partyUpdate, useMedals, true);
    GameModeIcon->SetSprite(gameModeConfig.General.Icon.Get());
    GameModeTutorialImage->SetSprite(gameModeConfig.Tutorial.Image.Copy());
}

} // namespace Kwex::Valdor
