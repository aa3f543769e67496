/*
 * Declares the purchase screen's part for a wheel, with two ways in: Init takes a product,
 * InitDaily a bare Spin. Both take the preview list by value, so a caller that is done with it can
 * move it in.
 */
#pragma once
#include "engine/tasks/Task.h"
#include "game/Valdor.h"
#include "game/screens/shop/ProductPreview.h"
#include "game/screens/shop/purchase/ShopPurchaseController.h"

namespace Kwex::Tamber {
class DsLayoutChanger;
}

namespace Kwex::Valdor {

class AdsLabelController;
class GameCurrencyProduct;
class ProductShowCaseView;
class Spin;

/// A wheel with its odds: one on sale, or the daily one.
class ShopPurchaseSpinController final : public ShopPurchaseController {
public:
    static void Describe(TypeBuilder<ShopPurchaseSpinController>& type);

    void Init(const Ref<GameCurrencyProduct>& product, std::vector<ProductResume> preview);
    void InitDaily(const Spin& spin, std::vector<ProductResume> preview);

private:
    void ShowWheel(std::string_view look, const Spin& spin, std::vector<ProductResume> preview);
    Task<> DrawDaily();

    ObjectRef<DsLayoutChanger> WheelLayout;
    ObjectRef<ProductShowCaseView> ShowCase;
    // The type is qualified because the member has the same name, which would otherwise hide the
    // class inside this scope.
    ObjectRef<Valdor::AdsLabelController> AdsLabelController;
};

} // namespace Kwex::Valdor
