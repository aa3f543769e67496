#pragma once
#include "engine/objects/Component.h"
#include "engine/objects/SceneObject.h"
#include "engine/tasks/Task.h"
#include "framework/services/CallbackResponse.h"
#include "game/Valdor.h"

#include <functional>

namespace Kwex::Valdor {

class ButtonController;
class GameCurrencyProduct;
class PriceView;
class ProductItemView;
class TextController;

/// The card of an outfit on sale.
class ShopSkinProductController final : public Component {
public:
    static void Describe(TypeBuilder<ShopSkinProductController>& type);

    Task<CallbackResponse> Init(Ref<GameCurrencyProduct> product, std::function<void()> onClick);

    /// Shows whether it is owned by now.
    void UpdateView();

private:
    ObjectRef<Valdor::ButtonController> ButtonController;
    ObjectRef<TextController> Title;
    ObjectRef<ProductItemView> Picture;
    ObjectRef<PriceView> Price;
    ObjectRef<SceneObject> ObtainedHolder;
    ObjectRef<SceneObject> GradientOwned;
    Ref<GameCurrencyProduct> Product;
};

} // namespace Kwex::Valdor
