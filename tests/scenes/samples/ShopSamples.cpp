/*
 * Registers samples of the shop, from its plain page to the purchase of single products. They push
 * the shop scene and, where needed, tap through a tab to a card. Changes to the player or the
 * offers come before the push, so that the shop opens on them.
 */
#include "engine/tasks/Tasks.h"
#include "framework/application/Lookups.h"
#include "game/domain/shop/Products.h"
#include "game/screens/shop/ShopSceneData.h"
#include "game/services/shop/IValdorShopService.h"
#include "tests/scenes/samples/ScreenSample.h"

namespace Kwex::Valdor {

static const std::string SampleShopPage = "SafeArea/Page/Fade/";

static void OpenSampleShop(ShopInitTab tab = ShopInitTab::Default)
{
    ScreenSample::Push(MakeRef<ShopSceneData>(ShopAnalyticsSourceElement::ShopNavigation, SourceScene::Home, tab));
}

// The section names both the tab and the part of the list, so "Spins" with "Wheels/RareSpinCard"
// taps Tabs/Spins and then Window/List/Spins/Wheels/RareSpinCard, both below SampleShopPage. The
// half second between them gives the page time to settle after the tab.
static Task<> TapSampleShopCard(std::string section, std::string card)
{
    OpenSampleShop();
    co_await ScreenSample::Tap(SampleShopPage + "Tabs/" + section);
    co_await Delay(TimeSpan::FromSeconds(0.5));
    co_await ScreenSample::Tap(SampleShopPage + "Window/List/" + section + "/" + card);
}

SCREEN_SAMPLE(Shop)
{
    co_return OpenSampleShop();
}

SCREEN_SAMPLE(ShopCards)
{
    co_return OpenSampleShop(ShopInitTab::CardsTab);
}

SCREEN_SAMPLE(ShopSoldOut)
{
    const Ref<IValdorShopService> shop = GetService<IValdorShopService>();
    // The inner await fetches today's offer, and its Data is what gets bought.
    co_await shop->PurchaseCardOffer((co_await shop->GetDailyCardOffer()).Data);
    OpenSampleShop(ShopInitTab::CardsTab);
}

SCREEN_SAMPLE(ShopSpins)
{
    OpenSampleShop();
    co_await sample->Tap(SampleShopPage + "Tabs/Spins");
}

SCREEN_SAMPLE(ShopPurchaseModal)
{
    // The furnished player owns outfits 0 to 5. Cutting them to 0 to 2 leaves some to be sold.
    co_await sample->SetPlayer(R"({"Skins": [0, 1, 2]})");
    co_await TapSampleShopCard("Offers", "Outfits/SkinCard");
}

SCREEN_SAMPLE(BuyDailySpin)
{
    return TapSampleShopCard("Offers", "Daily/DailySpin/InfoButton");
}

SCREEN_SAMPLE(BuySpin)
{
    return TapSampleShopCard("Spins", "Wheels/RareSpinCard");
}

SCREEN_SAMPLE(BuyChest)
{
    return TapSampleShopCard("CardsAndChests", "Chests/ChestCard");
}

SCREEN_SAMPLE(BuyCards)
{
    return TapSampleShopCard("CardsAndChests", "Cards/CardOffer");
}

} // namespace Kwex::Valdor
