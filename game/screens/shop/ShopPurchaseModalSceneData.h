#pragma once
#include "framework/scenes/SceneData.h"
#include "game/domain/rewards/GameContent.h"
#include "game/domain/shop/Products.h"
#include "game/services/analytics/ReportWords.h"

namespace Kwex::Valdor {

class GameCurrencyProduct;
class ShopPurchaseModalScene;

enum class ShopItemType { Product, DailySpin, Chest, Skin, CardOffer };

/// Of the four wares, only the one that ItemType names is set.
struct ShopPurchaseModalSceneData final : IOverlaySceneData<ShopPurchaseModalScene> {
    ShopPurchaseModalSceneData(const Ref<GameCurrencyProduct>& product, ShopOfferSource offerSource)
        : Product(product), ItemType(product->CharacterSkins.empty() ? ShopItemType::Product : ShopItemType::Skin),
          OfferSource(offerSource)
    {
    }
    ShopPurchaseModalSceneData(Ref<Spin> dailySpin, ShopOfferSource offerSource)
        : DailySpin(std::move(dailySpin)), ItemType(ShopItemType::DailySpin), OfferSource(offerSource)
    {
    }
    ShopPurchaseModalSceneData(Ref<Valdor::ChestItem> chestItem, ShopOfferSource offerSource)
        : ChestItem(std::move(chestItem)), ItemType(ShopItemType::Chest), OfferSource(offerSource)
    {
    }
    ShopPurchaseModalSceneData(Ref<Valdor::CardOffer> cardOffer, ShopOfferSource offerSource)
        : CardOffer(std::move(cardOffer)), ItemType(ShopItemType::CardOffer), OfferSource(offerSource)
    {
    }
    std::string SceneName() const override { return "ShopPurchaseModal"; }

    const Ref<GameCurrencyProduct> Product;
    const Ref<Spin> DailySpin; // its wheel
    const Ref<Valdor::ChestItem> ChestItem;
    const Ref<Valdor::CardOffer> CardOffer;
    const ShopItemType ItemType;
    const ShopOfferSource OfferSource;
};

struct ShopPurchaseResult final : ISceneDataResult {
    ShopPurchaseResult() = default;
    ShopPurchaseResult(Ref<Valdor::GameContent> gameContent, bool isFromSpin)
        : GameContent(std::move(gameContent)), IsFromSpin(isFromSpin)
    {
    }

    const Ref<Valdor::GameContent> GameContent; // null where nothing was bought or drawn
    const bool IsFromSpin = false;              // all grants but a skin's
};

} // namespace Kwex::Valdor
