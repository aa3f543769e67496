#pragma once
#include "engine/assets/AssetRef.h"
#include "engine/objects/Component.h"
#include "engine/objects/SceneObject.h"
#include "game/Valdor.h"

#include <functional>

namespace Orbis {
class Image;
}

namespace Kwex::Tamber {
class DsLayoutChanger;
class VoraFxMaterialLayer;
} // namespace Kwex::Tamber

namespace Kwex::Valdor {

class AbilityConfigManager;
class ButtonController;
class CardOffer;
class OfferCountdownView;
class PriceView;
class TextController;

/// The card of today's ability cards.
class ShopCardOfferItemController final : public Component {
public:
    static void Describe(TypeBuilder<ShopCardOfferItemController>& type);

    /// The action gets the offer that is on show at the tap.
    void Init(Ref<CardOffer> offer, std::function<void(const Ref<CardOffer>&)> onClick);
    void CheckPurchaseView(Ref<CardOffer> offer);

private:
    ObjectRef<Image> AbilityImage;
    ObjectRef<DsLayoutChanger> AbilityRarityLayoutChanger;
    ObjectRef<TextController> AbilityCardNumber;
    AssetRef<Valdor::AbilityConfigManager> AbilityConfigManager;
    ObjectRef<PriceView> Price;
    ObjectRef<ButtonController> PurchaseButton;
    ObjectRef<SceneObject> LevelMaxLabel;
    ObjectRef<SceneObject> PurchasedLabel;
    ObjectRef<SceneObject> GradientOwned;
    ObjectRef<VoraFxMaterialLayer> SoldOutLook;
    ObjectRef<DsLayoutChanger> TimerLayout;
    ObjectRef<OfferCountdownView> Countdown;
    Ref<CardOffer> Offer;
};

} // namespace Kwex::Valdor
