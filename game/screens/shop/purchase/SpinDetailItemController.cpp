/*
 * Fills one row of the list that SpinDetailController builds. Setup picks the layout and writes
 * both texts but leaves the divider alone, since that depends on whether another row follows.
 */
#include "game/screens/shop/purchase/SpinDetailItemController.h"

#include "framework/design/layouts/DsLayoutChanger.h"
#include "game/widgets/TextController.h"

namespace Kwex::Valdor {

void SpinDetailItemController::Describe(TypeBuilder<SpinDetailItemController>& type)
{
    type.Name("Kwex.Valdor.Controller.SpinDetailItemController");
    type.Base<Component>();
    type.Required("ItemText", &SpinDetailItemController::ItemText);
    type.Required("HitRateText", &SpinDetailItemController::HitRateText);
    type.Required("Divider", &SpinDetailItemController::Divider);
    type.Required("LayoutChanger", &SpinDetailItemController::LayoutChanger);
}
LIST_TYPE(SpinDetailItemController);

// The value arrives as finished text, so one row type serves both a chance with its percent sign
// and a plain amount.
void SpinDetailItemController::Setup(std::string_view look, TextKey label, std::string value)
{
    LayoutChanger->ChangeTo(look);
    ItemText->SetTextKey(label);
    HitRateText->SetText(std::move(value));
}

} // namespace Kwex::Valdor
