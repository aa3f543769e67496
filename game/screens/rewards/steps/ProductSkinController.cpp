/*
 * Reveals one outfit on the shared stage: name, rarity, theme and live figure, with a button to
 * put it on at once. Init stores the content that the end of the intro and the equip click read
 * later, so it has to run before both. After the intro a duplicate pays out in coins or gems,
 * which fly to the purse. Close stops icons that are still in the air, and Reset takes the outfit
 * off the figure.
 */
#include "game/screens/rewards/steps/ProductSkinController.h"

#include "engine/sound/AudioClip.h"
#include "framework/application/Lookups.h"
#include "framework/design/layouts/DsLayoutChanger.h"
#include "framework/effects/flying/VoraFxUfoGenerator.h"
#include "framework/logging/Log.h"
#include "framework/motion/KinomatorBase.h"
#include "game/audio/AudioManager.h"
#include "game/domain/rewards/CardsReward.h"
#include "game/domain/rewards/GameContent.h"
#include "game/domain/skins/CharacterSkin.h"
#include "game/pawns/characters/CharacterCustomize.h"
#include "game/screens/rewards/ProductDuplicateController.h"
#include "game/screens/rewards/ProductReceivedTheme.h"
#include "game/screens/rewards/ProductReceivedThemeController.h"
#include "game/screens/rewards/steps/ProductStage.h"
#include "game/screens/shell/asyncresponse/AsyncResponseCaller.h"
#include "game/services/analytics/ReportWords.h"
#include "game/services/skins/ICharacterSkinService.h"
#include "game/widgets/ButtonController.h"
#include "game/widgets/TextController.h"

namespace Kwex::Valdor {

// Content has no entry here, because Init supplies it.
void ProductSkinController::Describe(TypeBuilder<ProductSkinController>& type)
{
    type.Name("Kwex.Valdor.Controller.ProductSkinController");
    type.Base<ProductBaseController>();
    type.Required("EquipButton", &ProductSkinController::EquipButton);
    type.Required("EquippedButton", &ProductSkinController::EquippedButton);
    type.Required("CoinGenerator", &ProductSkinController::CoinGenerator);
    type.Required("GemGenerator", &ProductSkinController::GemGenerator);
    type.Required("SfxEquip", &ProductSkinController::SfxEquip);
}
LIST_TYPE(ProductSkinController);

Task<> ProductSkinController::Init(Ref<CharacterSkinContent> skinContent, bool isSpin)
{
    Content = skinContent;
    const Ref<CharacterSkin> skin = Content->CharacterSkin;
    const bool isDuplicate = Content->IsDuplicatedSkin();
    // Set goes before the rest. It puts the rarity layout to None, shows the new label, resets the
    // duplicate panel and makes Continue the main button, and the lines below override these
    // defaults.
    Stage->Set("Skin", skin->Rarity);
    Stage->NameLabel->SetText(skin->Name);
    Stage->RarityLayout->ChangeTo(NameOf(skin->Rarity));
    const ProductReceivedThemeConfig& themes = *Stage->ThemeConfig;
    // A duplicate gets the default theme, whatever its rarity.
    Stage->Theme->Init(isDuplicate ? themes.GetDefaultTheme() : themes.GetSkinTheme(skin->Rarity), !isSpin);
    Stage->NewLabelHolder->SetActive(!isDuplicate);
    if (isDuplicate)
        Stage->DuplicateController->Init(*Content);

    Stage->SetContinueIsMain(false);
    EquipButton->SetActive(true);
    // Init can run again on the same button, so the actions of an earlier run go before the new
    // one is set.
    EquipButton->ClearClicksActions();
    EquipButton->SetClick([this] { OnClickEquipSkin().Forget(); });

    Stage->CharacterCustomize->Init();
    try {
        // This wait comes last, so the labels, the theme and the equip button are in place while
        // the figure still loads.
        co_await Stage->CharacterCustomize->LoadSkinAndColor(skin->Custom);
    } catch (const Error&) { // the outfit is the player's all the same, and its name can be told
        Log::E(this, std::current_exception());
    }
}

void ProductSkinController::OnIntroCompleted()
{
    ProductBaseController::OnIntroCompleted();
    if (!Content->IsDuplicatedSkin())
        return;
    // Only one currency flies, and coins go first. With CoinsReward 0 and GemsReward 5, five gems
    // fly.
    if (Content->CoinsReward > 0)
        Stage->FlyToPurse(*CoinGenerator, ProductType::Coins, Content->CoinsReward);
    else
        Stage->FlyToPurse(*GemGenerator, ProductType::Gems, Content->GemsReward);
}

Task<> ProductSkinController::OnClickEquipSkin()
{
    // Captures the skin and not the controller, so the call doesn't depend on the controller while
    // it runs.
    const auto equip = [skin = Content->CharacterSkin] {
        return GetService<ICharacterSkinService>()->EquipSkin(skin, ItemEquipSource::ProductReceivedScreen);
    };
    // IsAlive is asked after the wait, as the screen may have gone meanwhile. After a failure the
    // equip button stays, and the player can tap it again.
    if ((co_await AsyncResponseCaller::Call(equip)).Fail() || !IsAlive())
        co_return;
    Stage->CharacterCustomize->PlayEquipAnimation();
    Stage->SetContinueIsMain(true);
    EquipButton->SetActive(false);
    EquippedButton->SetActive(true);
    AudioManager::Instance()->PlaySfx(SfxEquip.Get());
}

void ProductSkinController::Close()
{
    ProductBaseController::Close();
    // Which generator was used isn't remembered, so both are cancelled.
    CoinGenerator->CancelUfos();
    GemGenerator->CancelUfos();
}

void ProductSkinController::Reset()
{
    Stage->CharacterCustomize->UnloadSkin();
    EquipButton->SetActive(false);
    // Init shows the equip button but doesn't hide this one, so it has to be hidden here before
    // another outfit is shown.
    EquippedButton->SetActive(false);
}

} // namespace Kwex::Valdor
