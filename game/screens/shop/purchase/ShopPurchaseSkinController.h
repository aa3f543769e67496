#pragma once
#include "engine/objects/SceneObject.h"
#include "game/Valdor.h"
#include "game/screens/shop/purchase/ShopPurchaseController.h"

namespace Kwex::Valdor {

class GameCurrencyProduct;
class ProductItemView;
struct ProductResume;
class TextController;

class ShopPurchaseSkinController final : public ShopPurchaseController {
public:
    static void Describe(TypeBuilder<ShopPurchaseSkinController>& type);

    void Init(const Ref<GameCurrencyProduct>& product, const ProductResume& preview);

private:
    ObjectRef<ProductItemView> Picture;
    ObjectRef<TextController> CharacterSkinText;
    ObjectRef<SceneObject> CharacterSkinContainer;
};

} // namespace Kwex::Valdor
