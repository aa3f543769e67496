#pragma once
#include "engine/objects/Component.h"
#include "engine/objects/SceneObject.h"
#include "game/Valdor.h"
#include "game/domain/shop/Products.h"

#include <functional>

namespace Orbis {
class Rectangle;
}

namespace Kwex::Tamber {
class DsLayoutChanger;
}

namespace Kwex::Valdor {

class ButtonController;

/// A tab above the shop's list, and the section of the list that it stands for.
class ScrollTabController final : public Component {
public:
    static void Describe(TypeBuilder<ScrollTabController>& type);

    void Init(std::function<void()> onClick);
    void SetFocused(bool isOn);
    void SetFree(bool isFree) { LabelFree->SetActive(isFree); }
    bool Holds(ShopCategory category) const { return std::ranges::count(ShopCategories, category) > 0; }

    ObjectRef<Rectangle> Section; // a child of the list's content

private:
    ObjectRef<Valdor::ButtonController> ButtonController;
    ObjectRef<SceneObject> LabelFree;
    ObjectRef<DsLayoutChanger> LayoutChanger;
    std::vector<ShopCategory> ShopCategories;
};

} // namespace Kwex::Valdor
