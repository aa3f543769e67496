/*
 * Turns clicks on one tab into a selection or, while it is disabled, into a locked popup. A click
 * does not select the tab by itself: it calls OnSelect, and the owner answers with SetSelected,
 * which sets the state and the layout.
 */
#include "game/screens/customization/CustomizationMenuTabController.h"

#include "engine/objects/SceneObject.h"
#include "framework/design/layouts/DsLayoutChanger.h"
#include "game/screens/customization/LockedPopupController.h"
#include "game/widgets/ButtonController.h"

namespace Kwex::Valdor {

void CustomizationMenuTabController::Describe(TypeBuilder<CustomizationMenuTabController>& type)
{
    type.Name("Kwex.Valdor.Controller.Customization.CustomizationMenuTabController");
    type.Base<Component>();
    type.Required("ButtonController", &CustomizationMenuTabController::ButtonController);
    type.Required("LayoutChanger", &CustomizationMenuTabController::LayoutChanger);
    type.Member("PopupLocked", &CustomizationMenuTabController::PopupLocked);
}
LIST_TYPE(CustomizationMenuTabController);

void CustomizationMenuTabController::Init(std::function<void()> onSelect)
{
    OnSelect = std::move(onSelect);
    ButtonController->SetClick([this] { OnClick(); });
    // The popup is optional, being bound as a Member and not as Required.
    if (PopupLocked)
        PopupLocked->Init();
}

void CustomizationMenuTabController::SetEnable(bool enable)
{
    Enabled = enable;
    // Disabled wins over the selection, which is kept, so enabling a selected tab again brings
    // back On.
    LayoutChanger->ChangeTo(!enable ? "Disabled" : Selected ? "On" : "Off");
}

void CustomizationMenuTabController::SetSelected(bool selected)
{
    Selected = selected;
    LayoutChanger->ChangeTo(selected ? "On" : "Off");
}

void CustomizationMenuTabController::OnClick()
{
    // A tab that can be disabled must have a popup. A click on the tab already selected does
    // nothing.
    if (!Enabled)
        PopupLocked->Show();
    else if (!Selected)
        OnSelect();
}

} // namespace Kwex::Valdor
