#pragma once
#include "engine/tasks/Task.h"
#include "framework/services/ServiceResponse.h"
#include "game/domain/ads/AdsConfig.h"
#include "game/domain/shop/Spin.h"
#include "game/services/GameService.h"
#include "game/services/shop/IValdorShopService.h"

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

class ValdorShopService final : public GameService, public IValdorShopService {
public:
    using GameService::GameService;

    Task<ServiceResponseOf<Ref<ProductList>>> GetProducts() override;
    Task<ServiceResponseOf<Ref<GameCurrencyPurchase>>> Purchase(Ref<GameCurrencyProduct> product) override;
    Task<ServiceResponseOf<Ref<GameContent>>> DrawDailySpin(SpinType spinType, RewardedPlacementConfig rewarded) override;
    SpinType GetSpinType(const GameCurrencyProduct& product) const override;
    Task<ServiceResponseOf<Ref<ChestConfig>>> GetChestList() override;
    Task<ServiceResponseOf<Ref<CardOffer>>> GetDailyCardOffer() override;
    Task<ServiceResponseOf<Ref<ChestPurchaseResult>>> PurchaseChest(Ref<ChestItem> chestItem) override;
    Task<ServiceResponseOf<Ref<CardOfferPurchase>>> PurchaseCardOffer(Ref<CardOffer> cardOffer) override;

private:
    void ReportPurchase(const GameCurrencyProduct& product, const Ref<GameContent>& content) const;
};

} // namespace Kwex::Valdor
