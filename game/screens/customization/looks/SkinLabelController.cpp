/*
 * Shows the name and rarity of the outfit that is tried on, with a button to the shop and one for
 * a locked outfit. Init wires the buttons, and the outfit list calls UpdateState for each newly
 * selected card.
 */
#include "game/screens/customization/looks/SkinLabelController.h"

#include "engine/objects/SceneObject.h"
#include "framework/design/layouts/DsLayoutChanger.h"
#include "game/screens/customization/LockedPopupController.h"
#include "game/widgets/ButtonController.h"
#include "game/widgets/TextController.h"

namespace Kwex::Valdor {

void SkinLabelController::Describe(TypeBuilder<SkinLabelController>& type)
{
    type.Name("Kwex.Valdor.Controller.Customization.Skin.SkinLabelController");
    type.Base<Component>();
    type.Required("NameLabel", &SkinLabelController::NameLabel);
    type.Required("RarityLabel", &SkinLabelController::RarityLabel);
    type.Required("SkinLockedButton", &SkinLabelController::SkinLockedButton);
    type.Required("ViewShopButton", &SkinLabelController::ViewShopButton);
    type.Required("SkinLockedPopup", &SkinLabelController::SkinLockedPopup);
}
LIST_TYPE(SkinLabelController);

void SkinLabelController::Init(std::function<void()> onClickBuySkins)
{
    // The popup is set up before the button that shows it gets its click.
    SkinLockedPopup->Init();
    SkinLockedButton->SetClick([this] { SkinLockedPopup->Show(); });
    ViewShopButton->SetClick(std::move(onClickBuySkins));
}

void SkinLabelController::UpdateState(const ICharacterSkin& skin)
{
    NameLabel->SetText(skin.Name);
    RarityLabel->ChangeTo(NameOf(skin.Rarity));
    // An owned outfit hides the button, and with it the way to the locked popup.
    SkinLockedButton->SetActive(!skin.Owned);
}

} // namespace Kwex::Valdor
