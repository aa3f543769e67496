#include "game/screens/shop/purchase/ShopPurchaseDailyCardController.h"

#include "framework/application/Lookups.h"
#include "framework/logging/Log.h"
#include "game/domain/abilities/Ability.h"
#include "game/domain/config/Config.h"
#include "game/domain/shop/Cost.h"
#include "game/domain/shop/Products.h"
#include "game/pawns/abilities/AbilityConfig.h"
#include "game/pawns/abilities/AbilityConfigManager.h"
#include "game/screens/abilities/AbilityCardView.h"
#include "game/screens/shell/asyncresponse/AsyncResponseCaller.h"
#include "game/screens/shop/purchase/PurchaseButtonController.h"
#include "game/screens/shop/purchase/PurchaseModalView.h"
#include "game/screens/shop/views/OfferCountdownView.h"
#include "game/services/abilities/IAbilityService.h"
#include "game/services/shop/IValdorShopService.h"
#include "game/services/texts/ITextService.h"
#include "game/services/texts/TextKey.h"
#include "game/widgets/TextController.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

static Task<ServiceResponseOf<Ref<CardOfferPurchase>>> SendCardOfferPurchase(Ref<CardOffer> offer)
{
    const auto response = co_await GetService<IValdorShopService>()->PurchaseCardOffer(offer);
    if (response.Fail())
        Log::I("Failed to Purchase Daily Card Offer");
    co_return response;
}

void ShopPurchaseDailyCardController::Describe(TypeBuilder<ShopPurchaseDailyCardController>& type)
{
    type.Name("Kwex.Valdor.Controller.ShopPurchaseDailyCardController");
    type.Base<ShopPurchaseController>();
    type.Required("DailyCardOfferContent", &ShopPurchaseDailyCardController::DailyCardOfferContent);
    type.Required("OfferDescription", &ShopPurchaseDailyCardController::OfferDescription);
    type.Required("AbilityDescription", &ShopPurchaseDailyCardController::AbilityDescription);
    type.Required("CardSubtitle", &ShopPurchaseDailyCardController::CardSubtitle);
    type.Required("AbilityView", &ShopPurchaseDailyCardController::AbilityView);
    type.Required("AmountLabel", &ShopPurchaseDailyCardController::AmountLabel);
    type.Required("Countdown", &ShopPurchaseDailyCardController::Countdown);
    type.Required("AbilityConfigManager", &ShopPurchaseDailyCardController::AbilityConfigManager);
}
LIST_TYPE(ShopPurchaseDailyCardController);

void ShopPurchaseDailyCardController::Init(const Ref<CardOffer>& offer)
{
    const Ref<ITextService> texts = GetService<ITextService>();
    const Ref<Ability> ability = GetService<IAbilityService>()->Config()->GetAbility(offer->Card);
    const Ref<AbilityConfig> card = AbilityConfigManager->GetAbilityCard(*ability);
    Present(texts->GetString(TextKey::shop_item_daily_card_offer_Title),
        texts->GetString(TextKey::shop_item_daily_card_offer_description));
    OfferDescription->SetTextKey(TextKey::shop_item_daily_card_offer_description_modal, {fmt::to_string(offer->Amount)});
    AbilityDescription->SetTextKey(card->AbilityDescription);
    CardSubtitle->SetTextKey(TextKey::shop_item_daily_card_offer_subtitle, {texts->GetString(card->AbilityName)});
    DailyCardOfferContent->SetActive(true);
    AbilityView->Init(ability);
    AmountLabel->SetText(fmt::to_string(offer->Amount));
    Countdown->Start(offer->TimeToChangeOffer);
    View->PurchaseButtonController->Setup(
        Cost(CostType::Gems, offer->GemsCost, offer->GemsCost), [this, offer] { Buy(offer).Forget(); });
}

/// An offer past its time is sent too: the backend decides.
Task<> ShopPurchaseDailyCardController::Buy(Ref<CardOffer> offer)
{
    const auto response = co_await AsyncResponseCaller::Call([offer] { return SendCardOfferPurchase(offer); });
    if (response.Ok)
        FinishByStatus(response.Data->Status, response.Data->GameContent);
}

} // namespace Kwex::Valdor
