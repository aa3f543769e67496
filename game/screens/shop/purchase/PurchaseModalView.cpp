#include "game/screens/shop/purchase/PurchaseModalView.h"

#include "engine/objects/SceneObject.h"
#include "game/screens/shop/purchase/PurchaseButtonController.h"
#include "game/screens/shop/purchase/SpinDetailController.h"
#include "game/widgets/TextController.h"

namespace Kwex::Valdor {

void PurchaseModalView::Describe(TypeBuilder<PurchaseModalView>& type)
{
    type.Name("Kwex.Valdor.View.PurchaseModalView");
    type.Base<Component>();
    type.Required("SpinDetailController", &PurchaseModalView::SpinDetailController);
    type.Required("PurchaseButtonController", &PurchaseModalView::PurchaseButtonController);
    type.Required("Title", &PurchaseModalView::Title);
    type.Required("Description", &PurchaseModalView::Description);
}
LIST_TYPE(PurchaseModalView);

void PurchaseModalView::SetTexts(std::string title, std::string description)
{
    Title->SetText(std::move(title));
    Description->Owner().SetActive(!description.empty());
    Description->SetText(std::move(description));
}

} // namespace Kwex::Valdor
