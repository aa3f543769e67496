#pragma once
#include "engine/objects/Event.h"
#include "engine/tasks/Task.h"
#include "framework/services/IService.h"
#include "framework/services/ServiceResponse.h"
#include "game/domain/ads/AdsConfig.h"
#include "game/domain/shop/Spin.h"
#include "game/services/Service.h"

namespace Kwex::Valdor {

class CardOffer;
class CardOfferPurchase;
class ChestConfig;
class ChestItem;
class ChestPurchaseResult;
class GameContent;
class GameCurrencyProduct;
class GameCurrencyPurchase;
class ProductList;

/// What coins and gems buy, and the daily spin. It keeps nothing: each operation is one call.
class IValdorShopService : public virtual Tamber::IService {
public:
    virtual Task<ServiceResponseOf<Ref<ProductList>>> GetProducts() = 0;

    /// The product's own outfits are marked as owned.
    virtual Task<ServiceResponseOf<Ref<GameCurrencyPurchase>>> Purchase(Ref<GameCurrencyProduct> product) = 0;

    /// The type only goes into the report.
    virtual Task<ServiceResponseOf<Ref<GameContent>>> DrawDailySpin(SpinType spinType, RewardedPlacementConfig rewarded) = 0;
    virtual SpinType GetSpinType(const GameCurrencyProduct& product) const = 0;

    virtual Task<ServiceResponseOf<Ref<ChestConfig>>> GetChestList() = 0;
    virtual Task<ServiceResponseOf<Ref<CardOffer>>> GetDailyCardOffer() = 0;

    // Too few gems are a success too: read the status.
    virtual Task<ServiceResponseOf<Ref<ChestPurchaseResult>>> PurchaseChest(Ref<ChestItem> chestItem) = 0;
    virtual Task<ServiceResponseOf<Ref<CardOfferPurchase>>> PurchaseCardOffer(Ref<CardOffer> cardOffer) = 0;

    /// A product or a daily spin has given this. Told before a reveal can use it up.
    Event<const GameContent&> Granted;

    /// A purchase or a daily spin has failed here. The backend may have carried it out all the same, and no push names outfits.
    Event<> LeftUnclear;
};

} // namespace Kwex::Valdor
