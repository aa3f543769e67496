/*
 * Writes the daily spin's available and total rewards into one label, such as "2/5" for 2 of 5,
 * and lets the spin decide whether it shows.
 */
#include "game/widgets/small/AdsLabelController.h"

#include "engine/objects/SceneObject.h"
#include "game/domain/shop/DailySpin.h"
#include "game/widgets/TextController.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

void AdsLabelController::Describe(TypeBuilder<AdsLabelController>& type)
{
    type.Name("Kwex.Valdor.Controller.AdsLabelController");
    type.Base<Component>();
    type.Required("AvailableAdsText", &AdsLabelController::AvailableAdsText);
}
LIST_TYPE(AdsLabelController);

// The numbers are read once, so a change in the spin needs another Init to be seen.
void AdsLabelController::Init(const DailySpin& dailySpin)
{
    AvailableAdsText->Owner().SetActive(dailySpin.ShouldShowAdsCounter());
    AvailableAdsText->SetText(fmt::format("{}/{}", dailySpin.AvailableRewards, dailySpin.TotalRewards));
}

} // namespace Kwex::Valdor
