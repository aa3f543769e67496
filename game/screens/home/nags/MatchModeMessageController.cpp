/*
 * Puts messages about the match mode on screen in two ways: a tooltip held by this component, or a
 * popup from the persistent PopupManager.
 */
#include "game/screens/home/nags/MatchModeMessageController.h"

#include "framework/application/Lookups.h"
#include "game/services/road/ILumoRoadService.h"
#include "game/widgets/TooltipController.h"
#include "game/widgets/popups/PopupManager.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

void MatchModeMessageController::Describe(TypeBuilder<MatchModeMessageController>& type)
{
    type.Name("Kwex.Valdor.Controller.Home.MatchModeMessageController");
    type.Base<Component>();
    type.Required("TooltipController", &MatchModeMessageController::TooltipController);
}
LIST_TYPE(MatchModeMessageController);

void MatchModeMessageController::ShowNotAllowedChangeMatchMode()
{
    TooltipController->Show(TextKey::game_mode_tooltip);
}

void MatchModeMessageController::ShowLockedTooltip()
{
    // The level is looked up at each call and handed over as text, to fill the placeholder in the
    // translated message.
    const int level = GetService<ILumoRoadService>()->GetLevelForReward(Feature::GameMode);
    TooltipController->Show(TextKey::locked_feature_tooltip, {fmt::to_string(level)});
}

// Uses nothing of this component, unlike the tooltip methods, so it can be const and needs no
// TooltipController.
void MatchModeMessageController::ShowPopup(TextKey key) const
{
    GetPersistentObject<PopupManager>()->ShowText(key);
}

} // namespace Kwex::Valdor
