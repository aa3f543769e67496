/*
 * Holds the widgets that the reveal steps share, and keeps the purses in step with icons in
 * flight. Set clears the stage for a step, which then changes what it needs. SetToCome records how
 * much of a grant has yet to land, and each landing from FlyToPurse takes its amount off that.
 */
#include "game/screens/rewards/steps/ProductStage.h"

#include "framework/application/Lookups.h"
#include "framework/design/layouts/DsLayoutChanger.h"
#include "framework/motion/KinomatorBase.h"
#include "game/pawns/characters/CharacterCustomize.h"
#include "game/screens/rewards/FlyingRewards.h"
#include "game/screens/rewards/ProductDuplicateController.h"
#include "game/screens/rewards/ProductReceivedTheme.h"
#include "game/screens/rewards/ProductReceivedThemeController.h"
#include "game/screens/rewards/Purse.h"
#include "game/widgets/TextController.h"
#include "game/widgets/topbar/CurrencyBarController.h"

namespace Kwex::Valdor {

static constexpr float PurseCountSeconds = 1;

void ProductStage::Describe(TypeBuilder<ProductStage>& type)
{
    type.Name("Kwex.Valdor.Controller.ProductStage");
    type.Base<Component>();
    type.Required("ContentKinomator", &ProductStage::ContentKinomator);
    type.Required("RightButtonsKinomator", &ProductStage::RightButtonsKinomator);
    type.Required("CharacterCustomize", &ProductStage::CharacterCustomize);
    type.Required("NameLabel", &ProductStage::NameLabel);
    type.Required("RarityLayout", &ProductStage::RarityLayout);
    type.Required("NewLabelHolder", &ProductStage::NewLabelHolder);
    type.Required("DuplicateController", &ProductStage::DuplicateController);
    type.Required("Theme", &ProductStage::Theme);
    type.Required("ThemeConfig", &ProductStage::ThemeConfig);
    type.Required("LayoutProduct", &ProductStage::LayoutProduct);
    type.Required("LayoutContinue", &ProductStage::LayoutContinue);
}
LIST_TYPE(ProductStage);

void ProductStage::Set(std::string_view layout, CharacterSkinRarity aura)
{
    LayoutProduct->ChangeTo(layout);
    // The aura of the step before is stopped before the new one starts.
    CharacterCustomize->StopRarityParticleSystem();
    CharacterCustomize->PlayRarityAuraAnimation(aura);
    RarityLayout->ChangeTo("None");
    NewLabelHolder->SetActive(true);
    DuplicateController->Reset();
    SetContinueIsMain(true);
}

void ProductStage::SetContinueIsMain(bool isMain)
{
    LayoutContinue->ChangeTo(isMain ? "Main" : "Quiet");
}

// Coins and gems are judged apart. With 100 coins to come and 40 in the bank, nothing is left out.
// When a player update brings the bank to 140, AddToCome(0, 0) runs this again and 100 are left
// out.
void ProductStage::SetToCome(int coins, int gems)
{
    CoinsToCome = coins;
    GemsToCome = gems;
    const PlayerBank& bank = *GetService<IAccountService>()->PlayerLocal()->Bank;
    // One with less hasn't got the grant yet.
    Purse::Bar().ResetToOldBank(coins <= bank.Coins ? coins : 0, gems <= bank.Gems ? gems : 0);
}

void ProductStage::FlyToPurse(VoraFxUfoGenerator& generator, ProductType currency, int amount)
{
    // The member of the same name hides the free function, hence the Valdor:: in front.
    Valdor::FlyToPurse(generator, currency, amount, [this, currency, amount] {
        CurrencyBarController& purses = Purse::Bar();
        if (currency == ProductType::Coins) {
            purses.PlayCoinsReceivedAnimation();
            // The count starts from before everything still to come, so the subtraction has to
            // follow it. With 100 to come and 30 landing, it starts with 100 left out, and 70
            // remain for later icons.
            purses.AnimateCoinsOnBank(Purse::CoinsBefore(CoinsToCome), amount, PurseCountSeconds);
            CoinsToCome -= amount;
        } else {
            // Any currency other than coins ends up here and is counted as gems.
            purses.PlayGemsReceivedAnimation();
            purses.AnimateGemsOnBank(Purse::GemsBefore(GemsToCome), amount, PurseCountSeconds);
            GemsToCome -= amount;
        }
    });
}

} // namespace Kwex::Valdor
