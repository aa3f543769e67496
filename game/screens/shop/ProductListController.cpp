/*
 * Fills the shop with cards for the daily spin, skins, spins, chests and the daily card offer, and
 * takes a tap on one to the reveal of what it brought. Init clears the holders and builds the
 * cards anew; UpdateCards later refreshes the skin cards and the card offer in place. A purchase
 * goes through Offer to OpenPurchaseModal, which lets one run at a time, and then to Reveal;
 * OnClickDailySpinCard skips the modal. Products is shared state: grants and catalogue reloads
 * mark its skins, and the skin cards show this at their next update.
 */
#include "game/screens/shop/ProductListController.h"

#include "engine/base/Finally.h"
#include "engine/base/Lists.h"
#include "engine/tasks/Tasks.h"
#include "framework/application/Lookups.h"
#include "framework/logging/Log.h"
#include "framework/scenes/SceneManager.h"
#include "game/domain/config/Config.h"
#include "game/domain/rewards/GameContent.h"
#include "game/domain/shop/Spin.h"
#include "game/domain/skins/CharacterSkin.h"
#include "game/screens/rewards/DailySpinDraw.h"
#include "game/screens/rewards/Purse.h"
#include "game/screens/shop/ShopPurchaseModalSceneData.h"
#include "game/screens/shop/cards/ShopCardOfferItemController.h"
#include "game/screens/shop/cards/ShopChestItemController.h"
#include "game/screens/shop/cards/ShopDailySpinController.h"
#include "game/screens/shop/cards/ShopSkinProductController.h"
#include "game/screens/shop/cards/ShopSpinProductController.h"
#include "game/screens/shop/purchase/ShopPurchaseModalScene.h"
#include "game/services/analytics/ReportWords.h"
#include "game/services/config/IConfigService.h"
#include "game/services/shop/IValdorShopService.h"

namespace Kwex::Valdor {

// The holder goes on together with its first card, so a category without cards stays off.
template <class Controller>
static ObjectRef<Controller> AddShopCard(const Template& source, SceneObject& holder)
{
    holder.SetActive(true);
    return Instantiate(source, &holder).Find<Controller>();
}

void ProductListController::Describe(TypeBuilder<ProductListController>& type)
{
    type.Name("Kwex.Valdor.Controller.ProductListController");
    type.Base<Component>();
    type.Required("SkinOfferTemplate", &ProductListController::SkinOfferTemplate);
    type.Required("ShopSpinCommonTemplate", &ProductListController::ShopSpinCommonTemplate);
    type.Required("ShopSpinRareTemplate", &ProductListController::ShopSpinRareTemplate);
    type.Required("ShopSpinEpicTemplate", &ProductListController::ShopSpinEpicTemplate);
    type.Required("ShopSpinDailyTemplate", &ProductListController::ShopSpinDailyTemplate);
    type.Required("ShopChestTemplate", &ProductListController::ShopChestTemplate);
    type.Required("ShopCardOfferTemplate", &ProductListController::ShopCardOfferTemplate);
    type.Required("DailySpinHolder", &ProductListController::DailySpinHolder);
    type.Required("SpinsHolder", &ProductListController::SpinsHolder);
    type.Required("OffersHolder", &ProductListController::OffersHolder);
    type.Required("CoinsHolder", &ProductListController::CoinsHolder);
    type.Required("GemsHolder", &ProductListController::GemsHolder);
    type.Required("CardHolder", &ProductListController::CardHolder);
    type.Required("ChestHolder", &ProductListController::ChestHolder);
}
LIST_TYPE(ProductListController);

void ProductListController::OnCreated()
{
    // Subscribed here and not in Init, which may run again and would then add a second handler for
    // each event.
    const Ref<IValdorShopService> shop = GetService<IValdorShopService>();
    shop->Granted.Subscribe(*this, [this](const GameContent& grant) { MarkGranted(grant); });
    // Only noted here; the catalogue is asked again at the next UpdateCards.
    shop->LeftUnclear.Subscribe(*this, [this] { IsOwnedUnclear = true; });
}

Task<CallbackResponse> ProductListController::Init(Ref<ProductList> catalogue, PurchaseAction onPurchase)
{
    Clear();
    OnPurchase = onPurchase;
    Products = catalogue->GameCurrencyProductList;
    // A failed chest list or card offer is logged and leaves that part of the shop empty without
    // failing Init; a failed response from a card's load does fail it.
    const std::vector<Ref<ChestItem>> chests = co_await GetChestList();

    Loads loads{CreateDailySpin()};
    CreateGameCurrencyProducts(loads);
    CreateCurrencyChests(chests);
    co_await TryCreateCardOffer();

    const std::vector<CallbackResponse> responses = co_await WhenAll(loads);
    const auto failed = std::ranges::find_if(responses, &CallbackResponse::Fail);
    // The daily spin's load is always in the list, so front() exists even for an empty catalogue.
    // With several failures, the first in the order of loads is returned.
    co_return failed == responses.end() ? responses.front() : *failed;
}

void ProductListController::Clear()
{
    Skins.clear();
    for (const ObjectRef<SceneObject>& holder :
        {DailySpinHolder, SpinsHolder, OffersHolder, CoinsHolder, GemsHolder, CardHolder, ChestHolder}) {
        holder->DestroyChildren();
        holder->SetActive(false);
    }
}

SceneObject& ProductListController::GetHolder(ShopCategory category) const
{
    switch (category) {
    case ShopCategory::Spins:
        return *SpinsHolder;
    case ShopCategory::Offers:
        return *OffersHolder;
    case ShopCategory::Coins:
        return *CoinsHolder;
    case ShopCategory::Gems:
        return *GemsHolder;
    case ShopCategory::Chest:
        return *ChestHolder;
    case ShopCategory::Card:
        return *CardHolder;
    default:
        // A new category has to be given a holder above, or the first card for it makes Init
        // throw.
        throw ArgumentError("The shop has no place for this category.");
    }
}

const Template& ProductListController::GetSpinTemplate(const GameCurrencyProduct& product) const
{
    // The first spin picks the card for the whole product, so Spins must not be empty;
    // CreateGameCurrencyProducts checks that.
    switch (product.Spins.front()->RaritySpin()) {
    case SpinPrizeCategoryItemType::CharacterSkinCommon:
        return ShopSpinCommonTemplate;
    case SpinPrizeCategoryItemType::CharacterSkinRare:
        return ShopSpinRareTemplate;
    case SpinPrizeCategoryItemType::CharacterSkinEpic:
        return ShopSpinEpicTemplate;
    default:
        throw ArgumentError("The shop has no card for the wheel of " + product.InternalName + ".");
    }
}

Task<std::vector<Ref<ChestItem>>> ProductListController::GetChestList()
{
    const auto response = co_await GetService<IValdorShopService>()->GetChestList();
    if (response.Ok)
        co_return response.Data->Chests;
    Log::E(this, Error("Failed to Get Chest List"));
    co_return {};
}

template <class Ware>
void ProductListController::Offer(const Ware& ware, ProductReceivedOrigin origin)
{
    // Not awaited, so the click handler needn't wait for the modal to end.
    OpenPurchaseModal(MakeRef<ShopPurchaseModalSceneData>(ware, ShopOfferSource::CardClickedOnShop), origin).Forget();
}

Task<CallbackResponse> ProductListController::CreateDailySpin()
{
    DailySpinController = AddShopCard<ShopDailySpinController>(ShopSpinDailyTemplate, *DailySpinHolder);
    return DailySpinController->Init([this] { OnClickDailySpinCard().Forget(); },
        [this] {
            // The config is read at the tap, not when the card is built.
            Offer(GetService<IConfigService>()->Config()->AdsConfig.Rewarded.DailySpin.Spin, ProductReceivedOrigin::DailySpin);
        });
}

void ProductListController::CreateGameCurrencyProducts(Loads& loads)
{
    for (const Ref<GameCurrencyProduct>& product : Products) {
        // The two checks are independent: a product with both skins and spins gets two cards and
        // adds two loads.
        if (!product->CharacterSkins.empty()) {
            Skins.push_back(AddShopCard<ShopSkinProductController>(SkinOfferTemplate, GetHolder(product->ShopCategory)));
            loads.push_back(Skins.back()->Init(product, [this, product] { Offer(product, ProductReceivedOrigin::SkinSpin); }));
        }
        if (!product->Spins.empty()) {
            const auto card = AddShopCard<ShopSpinProductController>(GetSpinTemplate(*product), GetHolder(product->ShopCategory));
            loads.push_back(card->Init(product, [this, product] { Offer(product, ProductReceivedOrigin::NormalSpin); }));
        }
    }
}

// The list comes by value, as it is filtered and sorted here. Chests with IsIap get no card, and
// the rest are ordered by Rarity.
void ProductListController::CreateCurrencyChests(std::vector<Ref<ChestItem>> chests)
{
    std::erase_if(chests, [](const auto& chest) { return chest->IsIap; });
    SortBy(chests, [](const auto& chest) { return chest->Rarity; });
    for (const Ref<ChestItem>& chest : chests)
        AddShopCard<ShopChestItemController>(ShopChestTemplate, *ChestHolder)->Init(*chest, [this, chest] {
            Offer(chest, ProductReceivedOrigin::Chest);
        });
}

Task<> ProductListController::TryCreateCardOffer()
{
    const auto response = co_await GetService<IValdorShopService>()->GetDailyCardOffer();
    if (response.Fail())
        Log::E(this, Error("Failed to Get Daily Card Offer"));
    // This also covers a successful answer without an offer: no card is made and CardHolder stays
    // off.
    if (!response.Data)
        co_return;
    ShopCardOfferController = AddShopCard<ShopCardOfferItemController>(ShopCardOfferTemplate, *CardHolder);
    ShopCardOfferController->Init(
        response.Data, [this](const Ref<CardOffer>& offer) { Offer(offer, ProductReceivedOrigin::DailyCard); });
}

void ProductListController::UpdateCards()
{
    for (const ObjectRef<ShopSkinProductController>& card : Skins)
        card->UpdateView();
    UpdateCardOfferView().Forget();
    if (IsOwnedUnclear)
        UpdateOwned().Forget();
}

Task<> ProductListController::UpdateCardOfferView()
{
    // Refreshes can overlap. If a second starts while the first waits, LatestRefresh goes from 1
    // to 2, so the first answer, with refresh 1, is dropped even when it arrives last.
    const unsigned refresh = ++LatestRefresh;
    const auto response = co_await GetService<IValdorShopService>()->GetDailyCardOffer();
    if (refresh == LatestRefresh && response.Data && ShopCardOfferController)
        ShopCardOfferController->CheckPurchaseView(response.Data);
}

/// Where this fails too, the next refresh tries again.
Task<> ProductListController::UpdateOwned()
{
    // Cleared before the request, so a LeftUnclear that comes during the wait sets it again and
    // isn't lost, and another UpdateCards in the meantime starts no second reload.
    IsOwnedUnclear = false;
    const auto catalogue = co_await GetService<IValdorShopService>()->GetProducts();
    if (!IsAlive())
        co_return;
    if (catalogue.Fail()) {
        IsOwnedUnclear = true;
        co_return;
    }
    std::vector<Ref<CharacterSkin>> owned;
    for (const Ref<GameCurrencyProduct>& product : catalogue.Data->GameCurrencyProductList)
        std::ranges::copy_if(product->CharacterSkins, std::back_inserter(owned), &CharacterSkin::Owned);
    MarkOwned(owned);
    for (const ObjectRef<ShopSkinProductController>& card : Skins)
        card->UpdateView();
}

void ProductListController::MarkGranted(const GameContent& grant) const
{
    std::vector<Ref<CharacterSkin>> granted;
    for (const Ref<CharacterSkinContent>& content : grant.CharacterSkinContents)
        granted.push_back(content->CharacterSkin);
    // A spin may have brought something other than a skin; SkinContent is null then.
    for (const Ref<SpinContent>& spin : grant.SpinContents)
        if (spin->SkinContent)
            granted.push_back(spin->SkinContent->CharacterSkin);
    MarkOwned(granted);
}

/// An outfit that was won on a wheel is on sale no longer either.
void ProductListController::MarkOwned(const std::vector<Ref<CharacterSkin>>& outfits) const
{
    // Skins are matched by Id, so a grant or a reloaded catalogue may hold other objects for the
    // same skin. The method can be const because it changes the shared skins, not Products itself.
    for (const Ref<GameCurrencyProduct>& product : Products)
        for (const Ref<CharacterSkin>& skin : product->CharacterSkins)
            if (FindBy(outfits, &CharacterSkin::Id, skin->Id))
                skin->SetOwed();
}

Task<> ProductListController::OnClickDailySpinCard()
{
    const Ref<GameContent> prize = co_await Purse::HoldPrizeOf(TakeDailySpin());
    if (!IsAlive())
        co_return;
    // No prize means there is nothing to reveal, so the card is set up again here; otherwise
    // Reveal does it at its end.
    if (prize)
        co_await Reveal(prize, ProductReceivedOrigin::DailySpin);
    else
        DailySpinController->SetupView();
}

/// Further spins can be taken within the reveal of one, so only its end tells what the card has left to offer.
Task<> ProductListController::Reveal(Ref<GameContent> grant, ProductReceivedOrigin origin)
{
    co_await OnPurchase(grant, origin);
    // The origin also marks a spin bought from the daily card, so that purchase refreshes the card
    // too.
    if (IsAlive() && origin == ProductReceivedOrigin::DailySpin)
        DailySpinController->SetupView();
}

// Waits until the modal has exited. The grant in its result may be null, in which case
// OpenPurchaseModal reveals nothing.
static Task<Ref<GameContent>> BuyInModal(Ref<ShopPurchaseModalSceneData> data)
{
    const auto modal = co_await GetManager<SceneManager>()->PushOverlay(data, /*withVisibleOverlay=*/false);
    co_return (co_await modal->WaitForExit())->GameContent;
}

Task<> ProductListController::OpenPurchaseModal(Ref<ShopPurchaseModalSceneData> data, ProductReceivedOrigin origin)
{
    // The exchange tests and sets in one step: a second tap finds true and returns before the
    // Finally exists, so it can't release the flag of the first purchase.
    if (std::exchange(PurchaseInProgress, true))
        co_return;
    const Finally release([this] { PurchaseInProgress = false; });
    // Reveal isn't awaited, so the flag is released once the grant is in hand, and another
    // purchase can start during the reveal.
    if (const Ref<GameContent> grant = co_await Purse::HoldPrizeOf(BuyInModal(data)))
        Reveal(grant, origin).Forget();
}

} // namespace Kwex::Valdor
