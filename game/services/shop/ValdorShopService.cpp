#include "game/services/shop/ValdorShopService.h"

#include "framework/application/Lookups.h"
#include "framework/http/HttpData.h"
#include "game/domain/rewards/GameContent.h"
#include "game/domain/shop/Products.h"
#include "game/domain/skins/CharacterSkin.h"
#include "game/services/Answers.h"
#include "game/services/analytics/IValdorAnalyticsService.h"
#include "game/services/analytics/ReportWords.h"
#include "game/services/rewards/IRewardService.h"
#include "game/wire/shop/Products.h"

namespace Kwex::Valdor {

Task<ServiceResponseOf<Ref<ProductList>>> ValdorShopService::GetProducts()
{
    co_return Mapped(
        co_await ApiCaller->Call<Wire::GameCurrencyProductList>(EndPoints::Game_Currency_Shop_List, Tamber::HttpData()));
}

Task<ServiceResponseOf<Ref<GameCurrencyPurchase>>> ValdorShopService::Purchase(Ref<GameCurrencyProduct> product)
{
    const auto response = Mapped(co_await ApiCaller->Call<Wire::GameCurrencyPurchase>(
        EndPoints::Game_Currency_Shop_Purchase, Tamber::HttpData().AddField("id", product->Id)));
    if (response.Fail()) {
        LeftUnclear();
        co_return response;
    }
    ReportPurchase(*product, response.Data->GameContent);
    for (const Ref<CharacterSkin>& skin : product->CharacterSkins)
        skin->SetOwed();
    Granted(*response.Data->GameContent);
    co_return response;
}

void ValdorShopService::ReportPurchase(const GameCurrencyProduct& product, const Ref<GameContent>& content) const
{
    const Ref<IValdorAnalyticsService> analytics = GetService<IValdorAnalyticsService>();
    analytics->CurrencySpent(product);
    for (const std::string& id : content->SkinUnlockedIds())
        analytics->ItemUnlocked(id, ItemType::Skin,
            product.Spins.empty() ? ItemUnlockedOrigin::Product : ItemUnlockedOrigin::Spin, WriteRecord(std::string()));
    if (product.ShopCategory == ShopCategory::Spins)
        analytics->PrizeDrawSpin(GetSpinType(product), content);
}

Task<ServiceResponseOf<Ref<GameContent>>> ValdorShopService::DrawDailySpin(SpinType spinType, RewardedPlacementConfig rewarded)
{
    const auto response = co_await GetService<IRewardService>()->RedeemTimed(rewarded);
    if (response.Ok) {
        GetService<IValdorAnalyticsService>()->PrizeDrawSpin(spinType, response.Data);
        Granted(*response.Data);
    } else {
        LeftUnclear();
    }
    co_return response;
}

SpinType ValdorShopService::GetSpinType(const GameCurrencyProduct& product) const
{
    using enum SpinPrizeCategoryItemType;
    switch (product.Spins.empty() ? Unknown : product.Spins.front()->RaritySpin()) {
    case CharacterSkinCommon:
    case CurrencyCoins:
    case CurrencyGems:
        return SpinType::CommonSpin;
    case CharacterSkinRare:
        return SpinType::RareSpin;
    case CharacterSkinEpic:
        return SpinType::EpicSpin;
    default:
        return SpinType::Unknown;
    }
}

Task<ServiceResponseOf<Ref<ChestConfig>>> ValdorShopService::GetChestList()
{
    co_return Mapped(co_await ApiCaller->Call<Wire::ChestConfig>(EndPoints::Game_Currency_Shop_List_Chests, Tamber::HttpData()));
}

Task<ServiceResponseOf<Ref<CardOffer>>> ValdorShopService::GetDailyCardOffer()
{
    co_return Mapped(
        co_await ApiCaller->Call<Wire::CardOffer>(EndPoints::Game_Currency_Shop_Get_Daily_Card_Offer, Tamber::HttpData()));
}

Task<ServiceResponseOf<Ref<ChestPurchaseResult>>> ValdorShopService::PurchaseChest(Ref<ChestItem> chestItem)
{
    const auto response = Mapped(co_await ApiCaller->Call<Wire::ChestPurchaseResult>(
        EndPoints::Game_Currency_Shop_Purchase_Chest, Tamber::HttpData().AddField("id", chestItem->Id)));
    if (response.Ok && response.Data->Status == ChestResultStatus::Success) // a refusal has cost nothing
        GetService<IValdorAnalyticsService>()->CurrencySpent(*chestItem);
    co_return response;
}

Task<ServiceResponseOf<Ref<CardOfferPurchase>>> ValdorShopService::PurchaseCardOffer(Ref<CardOffer> cardOffer)
{
    const auto response = Mapped(co_await ApiCaller->Call<Wire::CardOfferPurchase>(
        EndPoints::Game_Currency_Shop_Purchase_Card_offer, Tamber::HttpData().AddField("offerPosition", cardOffer->Position)));
    if (response.Ok && response.Data->Status == CardResultStatus::Success)
        GetService<IValdorAnalyticsService>()->CurrencySpent(*cardOffer);
    co_return response;
}

} // namespace Kwex::Valdor
