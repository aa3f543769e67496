#include "game/screens/shop/cards/ShopCardOfferItemController.h"

#include "engine/canvas/Image.h"
#include "engine/graphics/Sprite.h"
#include "framework/application/Lookups.h"
#include "framework/design/layouts/DsLayoutChanger.h"
#include "framework/effects/layers/VoraFxMaterialLayer.h"
#include "game/domain/abilities/Ability.h"
#include "game/domain/abilities/PlayerAbilities.h"
#include "game/domain/config/Config.h"
#include "game/domain/shop/Products.h"
#include "game/pawns/abilities/AbilityConfig.h"
#include "game/pawns/abilities/AbilityConfigManager.h"
#include "game/screens/shop/views/OfferCountdownView.h"
#include "game/screens/shop/views/PriceView.h"
#include "game/services/abilities/IAbilityService.h"
#include "game/services/account/IAccountService.h"
#include "game/widgets/ButtonController.h"
#include "game/widgets/TextController.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

void ShopCardOfferItemController::Describe(TypeBuilder<ShopCardOfferItemController>& type)
{
    type.Name("Kwex.Valdor.Controller.ShopCardOfferItemController");
    type.Base<Component>();
    type.Required("AbilityImage", &ShopCardOfferItemController::AbilityImage);
    type.Required("AbilityRarityLayoutChanger", &ShopCardOfferItemController::AbilityRarityLayoutChanger);
    type.Required("AbilityCardNumber", &ShopCardOfferItemController::AbilityCardNumber);
    type.Required("AbilityConfigManager", &ShopCardOfferItemController::AbilityConfigManager);
    type.Required("Price", &ShopCardOfferItemController::Price);
    type.Required("PurchaseButton", &ShopCardOfferItemController::PurchaseButton);
    type.Required("LevelMaxLabel", &ShopCardOfferItemController::LevelMaxLabel);
    type.Required("PurchasedLabel", &ShopCardOfferItemController::PurchasedLabel);
    type.Required("GradientOwned", &ShopCardOfferItemController::GradientOwned);
    type.Required("SoldOutLook", &ShopCardOfferItemController::SoldOutLook);
    type.Required("TimerLayout", &ShopCardOfferItemController::TimerLayout);
    type.Required("Countdown", &ShopCardOfferItemController::Countdown);
}
LIST_TYPE(ShopCardOfferItemController);

void ShopCardOfferItemController::Init(Ref<CardOffer> offer, std::function<void(const Ref<CardOffer>&)> onClick)
{
    PurchaseButton->SetClick([this, onClick] { onClick(Offer); });
    CheckPurchaseView(std::move(offer));
}

void ShopCardOfferItemController::CheckPurchaseView(Ref<CardOffer> offer)
{
    const Ref<Ability> ability = GetService<IAbilityService>()->Config()->GetAbility(offer->Card);
    AbilityImage->SetSprite(AbilityConfigManager->GetAbilityCard(*ability)->Icon.Get());
    Offer = std::move(offer);
    AbilityRarityLayoutChanger->ChangeTo(NameOf(ability->Rarity));
    AbilityCardNumber->SetText(fmt::to_string(Offer->Amount));
    Countdown->Start(Offer->TimeToChangeOffer);

    const bool isMaxed = !Offer->Purchased && GetService<IAccountService>()->GetAbility(Offer->Card)->MaxLevel;
    const bool isOnSale = !Offer->Purchased && !isMaxed;
    PurchasedLabel->SetActive(Offer->Purchased);
    LevelMaxLabel->SetActive(isMaxed);
    GradientOwned->SetActive(!isOnSale);
    isOnSale ? SoldOutLook->ShowPlain() : SoldOutLook->PreRenderUpdate();
    PurchaseButton->SetInteractable(isOnSale);
    TimerLayout->ChangeTo(isOnSale ? "Active" : "Inactive");
    isOnSale ? Price->ShowGems(Offer->GemsCost) : Price->Hide();
}

} // namespace Kwex::Valdor
