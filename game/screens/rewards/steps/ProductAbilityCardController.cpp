#include "game/screens/rewards/steps/ProductAbilityCardController.h"

#include "framework/application/Lookups.h"
#include "framework/effects/flying/VoraFxUfoGenerator.h"
#include "game/domain/abilities/Ability.h"
#include "game/domain/abilities/AbilityName.h"
#include "game/domain/config/Config.h"
#include "game/domain/player/Player.h"
#include "game/domain/rewards/CardsReward.h"
#include "game/domain/rewards/GameContent.h"
#include "game/domain/skins/Rarities.h"
#include "game/pawns/abilities/AbilityConfig.h"
#include "game/pawns/abilities/AbilityConfigManager.h"
#include "game/screens/abilities/AbilityCardView.h"
#include "game/screens/rewards/FlyingRewards.h"
#include "game/screens/rewards/ProductDuplicateController.h"
#include "game/screens/rewards/ProductReceivedTheme.h"
#include "game/screens/rewards/ProductReceivedThemeController.h"
#include "game/screens/rewards/steps/ProductStage.h"
#include "game/services/abilities/IAbilityService.h"
#include "game/services/account/IAccountService.h"
#include "game/services/texts/ITextService.h"
#include "game/services/texts/TextKey.h"
#include "game/widgets/TextController.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

/// Cards that were paid out never reached the player's count.
static int CardsKept(const Ref<CardsReward>& reward, AbilityName ability)
{
    return reward && reward->Ability == ability && reward->HasCard() ? reward->Amount : 0;
}

void ProductAbilityCardController::Describe(TypeBuilder<ProductAbilityCardController>& type)
{
    type.Name("Kwex.Valdor.Controller.ProductAbilityCardController");
    type.Base<ProductBaseController>();
    type.Required("AbilityView", &ProductAbilityCardController::AbilityView);
    type.Required("QuantityCardLabel", &ProductAbilityCardController::QuantityCardLabel);
    type.Required("AbilityConfigManager", &ProductAbilityCardController::AbilityConfigManager);
    type.Required("CoinGenerator", &ProductAbilityCardController::CoinGenerator);
    type.Required("CardGenerator", &ProductAbilityCardController::CardGenerator);
}
LIST_TYPE(ProductAbilityCardController);

void ProductAbilityCardController::Init(Ref<CardsReward> reward, const GameContent& rest, bool isSpin)
{
    Reward = std::move(reward);
    const Ref<Ability> ability = GetService<IAbilityService>()->Config()->GetAbility(Reward->Ability);
    const bool isConverted = Reward->HasCardsConvertedToCurrency();
    Stage->Set("AbilityCard", AsSkinRarity(ability->Rarity));
    const Ref<ITextService> texts = GetService<ITextService>();
    const std::string name = texts->GetString(AbilityConfigManager->GetAbilityCard(*ability)->AbilityName);
    Stage->NameLabel->SetText(texts->GetFormat(TextKey::product_ability_card, name));
    const ProductReceivedThemeConfig& themes = *Stage->ThemeConfig;
    Stage->Theme->Init(isConverted ? themes.GetDefaultTheme() : themes.GetCardTheme(ability->Rarity), isSpin);
    Stage->NewLabelHolder->SetActive(!isConverted);
    if (isConverted)
        Stage->DuplicateController->Init(*Reward);

    CardInitial = CardsKept(Reward, Reward->Ability);
    for (const Ref<CardsReward>& later : rest.CardsRewards)
        CardInitial += CardsKept(later, Reward->Ability);
    for (const Ref<SpinContent>& spin : rest.SpinContents)
        CardInitial += CardsKept(spin->AbilityCardContent, Reward->Ability);
    QuantityCardLabel->SetText(fmt::to_string(Reward->Amount));
    AbilityView->Init(ability);
    AbilityView->ResetToOldState(CardInitial);
}

void ProductAbilityCardController::OnIntroCompleted()
{
    ProductBaseController::OnIntroCompleted();
    if (Reward->HasCardsConvertedToCurrency())
        Stage->FlyToPurse(*CoinGenerator, ProductType::Coins, Reward->ConvertedCoins);
    else
        FlyIcons(*CardGenerator, Reward->Amount, [this] { CountCardsUp(); });
}

void ProductAbilityCardController::CountCardsUp()
{
    AbilityView->OnPlayerUpdated(GetService<IAccountService>()->PlayerLocal(), /*updateLayoutElements=*/false); // a late push
    StartRoutine(AbilityView->AnimateCardProgress(CardInitial, Reward->Amount));
}

/// Cards that landed later would count on the next product's bar.
void ProductAbilityCardController::Close()
{
    ProductBaseController::Close();
    CardGenerator->CancelUfos();
}

} // namespace Kwex::Valdor
