#pragma once
#include "engine/objects/Component.h"
#include "engine/tasks/Task.h"
#include "framework/services/CallbackResponse.h"
#include "game/Valdor.h"

#include <functional>

namespace Kwex::Valdor {

class ButtonController;
class GameCurrencyProduct;
class PriceView;
class ProductShowCaseView;

/// The card of a wheel on sale, which can be bought again and again.
class ShopSpinProductController final : public Component {
public:
    static void Describe(TypeBuilder<ShopSpinProductController>& type);

    Task<CallbackResponse> Init(Ref<GameCurrencyProduct> product, std::function<void()> onClick);

private:
    ObjectRef<Valdor::ButtonController> ButtonController;
    ObjectRef<ProductShowCaseView> ShowCase;
    ObjectRef<PriceView> Price;
};

} // namespace Kwex::Valdor
