#pragma once
#include "engine/assets/AssetRef.h"
#include "engine/objects/SceneObject.h"
#include "engine/tasks/Task.h"
#include "game/Valdor.h"
#include "game/screens/shop/purchase/ShopPurchaseController.h"

namespace Kwex::Valdor {

class AbilityCardView;
class AbilityConfigManager;
class CardOffer;
class OfferCountdownView;
class TextController;

class ShopPurchaseDailyCardController final : public ShopPurchaseController {
public:
    static void Describe(TypeBuilder<ShopPurchaseDailyCardController>& type);

    void Init(const Ref<CardOffer>& offer);

private:
    Task<> Buy(Ref<CardOffer> offer);

    ObjectRef<SceneObject> DailyCardOfferContent;
    ObjectRef<TextController> OfferDescription;
    ObjectRef<TextController> AbilityDescription;
    ObjectRef<TextController> CardSubtitle;
    ObjectRef<AbilityCardView> AbilityView;
    ObjectRef<TextController> AmountLabel;
    ObjectRef<OfferCountdownView> Countdown;
    AssetRef<Valdor::AbilityConfigManager> AbilityConfigManager;
};

} // namespace Kwex::Valdor
