/*
 * Fills a card with the name, creation date, level and picture of a player. Setup writes them
 * once, so a later change to the player needs another call. It leaves Toggle to the scene that
 * shows the card.
 */
#include "game/screens/settings/account/PlayerAccountCardController.h"

#include "engine/widgets/Toggle.h"
#include "framework/application/Lookups.h"
#include "framework/locale/LocaleService.h"
#include "game/domain/player/Player.h"
#include "game/widgets/ProfileIconController.h"
#include "game/widgets/TextController.h"

namespace Kwex::Valdor {

void PlayerAccountCardController::Describe(TypeBuilder<PlayerAccountCardController>& type)
{
    type.Name("Kwex.Valdor.Controller.PlayerAccountCardController");
    type.Base<Component>();
    type.Required("ProfileIconController", &PlayerAccountCardController::ProfileIconController);
    type.Required("CurrentID", &PlayerAccountCardController::CurrentID);
    type.Required("CurrentCreateIn", &PlayerAccountCardController::CurrentCreateIn);
    type.Required("CurrentAccountLevel", &PlayerAccountCardController::CurrentAccountLevel);
    // Not required, unlike the rest, because a card that only informs has nothing to choose.
    type.Member("Toggle", &PlayerAccountCardController::Toggle);
}
LIST_TYPE(PlayerAccountCardController);

// Profile and Level must be present, as both are dereferenced here.
void PlayerAccountCardController::Setup(const PlayerLocal& player)
{
    CurrentID->SetText(player.Profile->Username);
    // The date is written the short way of the current culture.
    CurrentCreateIn->SetVariables(GetService<ILocaleService>()->GetCultureInfo().FormatShortDate(player.CreatedDate));
    CurrentAccountLevel->SetVariables(player.Level->CurrentLevel);
    ProfileIconController->SetImage(*player.Profile);
}

} // namespace Kwex::Valdor
