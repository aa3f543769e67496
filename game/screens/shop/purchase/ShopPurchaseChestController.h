#pragma once
#include "engine/tasks/Task.h"
#include "game/Valdor.h"
#include "game/screens/shop/purchase/ShopPurchaseController.h"

namespace Kwex::Tamber {
class DsLayoutChanger;
}

namespace Kwex::Valdor {

class ChestItem;

class ShopPurchaseChestController final : public ShopPurchaseController {
public:
    static void Describe(TypeBuilder<ShopPurchaseChestController>& type);

    void Init(const Ref<ChestItem>& chest);

private:
    Task<> Buy(Ref<ChestItem> chest);

    ObjectRef<DsLayoutChanger> ChestRarityLayout;
};

} // namespace Kwex::Valdor
