#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

#include <functional>

namespace Kwex::Tamber {
class DsLayoutChanger;
}

namespace Kwex::Valdor {

class ButtonController;
class LockedPopupController;

/// A tab of the wardrobe, with the layouts "On", "Off" and "Disabled".
class CustomizationMenuTabController final : public Component {
public:
    static void Describe(TypeBuilder<CustomizationMenuTabController>& type);

    void Init(std::function<void()> onSelect);
    void SetEnable(bool enable);
    void SetSelected(bool selected);

private:
    void OnClick();

    ObjectRef<Valdor::ButtonController> ButtonController;
    ObjectRef<DsLayoutChanger> LayoutChanger;
    ObjectRef<LockedPopupController> PopupLocked; // only a tab that gets disabled needs one
    std::function<void()> OnSelect;
    bool Enabled = true;
    bool Selected = false;
};

} // namespace Kwex::Valdor
