#include "game/screens/shop/ScrollTabController.h"

#include "engine/canvas/Rectangle.h"
#include "framework/design/layouts/DsLayoutChanger.h"
#include "game/widgets/ButtonController.h"

namespace Kwex::Valdor {

void ScrollTabController::Describe(TypeBuilder<ScrollTabController>& type)
{
    type.Name("Kwex.Valdor.Controller.ScrollTabController");
    type.Base<Component>();
    type.Member("Section", &ScrollTabController::Section);
    type.Required("ButtonController", &ScrollTabController::ButtonController);
    type.Required("LabelFree", &ScrollTabController::LabelFree);
    type.Required("LayoutChanger", &ScrollTabController::LayoutChanger);
    type.Member("ShopCategories", &ScrollTabController::ShopCategories);
}
LIST_TYPE(ScrollTabController);

void ScrollTabController::Init(std::function<void()> onClick)
{
    ButtonController->SetClick(std::move(onClick));
}

void ScrollTabController::SetFocused(bool isOn)
{
    LayoutChanger->ChangeTo(isOn ? "On" : "Off");
}

} // namespace Kwex::Valdor
