#pragma once
#include "engine/objects/Component.h"
#include "engine/objects/SceneObject.h"
#include "engine/tasks/Task.h"
#include "framework/services/CallbackResponse.h"
#include "game/Valdor.h"

#include <functional>

namespace Kwex::Tamber {
class DsLayoutChanger;
}

namespace Kwex::Valdor {

class AdsLabelController;
class ButtonController;
class ProductShowCaseView;
class TooltipController;

/// The card of the daily spin: free, for an advert, used up, or waiting for an advert to come.
class ShopDailySpinController final : public Component {
public:
    static void Describe(TypeBuilder<ShopDailySpinController>& type);

    Task<CallbackResponse> Init(std::function<void()> onClickCard, std::function<void()> onClickInfo);

    /// Reports an advert that is on offer, so it is not for every refresh.
    void SetupView();

private:
    ObjectRef<Valdor::ButtonController> ButtonController;
    ObjectRef<Valdor::ButtonController> InfoButton;
    ObjectRef<DsLayoutChanger> ButtonPurchaseLayoutChanger;
    ObjectRef<Valdor::AdsLabelController> AdsLabelController;
    ObjectRef<TooltipController> Tooltip;
    ObjectRef<ProductShowCaseView> ShowCase;
    ObjectRef<SceneObject> GradientNormal;
    ObjectRef<SceneObject> GradientOwned;
};

} // namespace Kwex::Valdor
