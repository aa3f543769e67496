#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

#include <functional>

namespace Kwex::Tamber {
class DsLayoutChanger;
}

namespace Kwex::Valdor {

class ButtonController;
class ChestItem;
class PriceView;
class TextController;

/// The card of a chest on sale.
class ShopChestItemController final : public Component {
public:
    static void Describe(TypeBuilder<ShopChestItemController>& type);

    void Init(const ChestItem& chest, std::function<void()> onClick);

private:
    ObjectRef<TextController> NameText;
    ObjectRef<TextController> DescriptionText;
    ObjectRef<DsLayoutChanger> ChestLayout;
    ObjectRef<PriceView> Price;
    ObjectRef<ButtonController> PurchaseClick;
};

} // namespace Kwex::Valdor
