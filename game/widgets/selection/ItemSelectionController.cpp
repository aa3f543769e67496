/*
 * Hands the dialog's two callbacks to its close and select buttons, while the list is filled by
 * the template Init in the header.
 */
#include "game/widgets/selection/ItemSelectionController.h"

#include "game/widgets/ButtonController.h"

namespace Kwex::Valdor {

void ItemSelectionController::Describe(TypeBuilder<ItemSelectionController>& type)
{
    type.Name("Kwex.Valdor.Controller.ItemSelectionController");
    type.Base<Component>();
    type.Required("CloseButton", &ItemSelectionController::CloseButton);
    type.Required("SelectButton", &ItemSelectionController::SelectButton);
    type.Required("SelectableScrollerController", &ItemSelectionController::SelectableScrollerController);
}
LIST_TYPE(ItemSelectionController);

// Kept out of the template, so that the header can do with a forward declaration of
// ButtonController.
void ItemSelectionController::BindButtons(Action onClose, Action onSelect)
{
    CloseButton->SetClick(std::move(onClose));
    SelectButton->SetClick(std::move(onSelect));
}

} // namespace Kwex::Valdor
