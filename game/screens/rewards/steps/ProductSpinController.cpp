/*
 * Hides a prize behind a wheel, then plays a burst chosen by the prize's rarity. Cover comes first
 * and puts the holder up with the wheel transparent. Show starts the intro, waits, sets off the
 * burst and takes the holder away through Uncover.
 */
#include "game/screens/rewards/steps/ProductSpinController.h"

#include "engine/base/TimeSpan.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/tasks/Tasks.h"
#include "framework/application/Lookups.h"
#include "framework/motion/KinomationPreset.h"
#include "framework/motion/KinomatorBase.h"
#include "game/domain/abilities/Ability.h"
#include "game/domain/config/Config.h"
#include "game/domain/rewards/GameContent.h"
#include "game/domain/skins/Rarities.h"
#include "game/services/abilities/IAbilityService.h"
#include "game/widgets/effects/Vfx.h"

namespace Kwex::Valdor {

// Show doesn't wait for its animations, so this alone sets when the burst comes.
static constexpr TimeSpan SpinDuration = TimeSpan::FromMilliseconds(2000);

// Looks for a skin, then for currency, and otherwise takes the ability card as given, so a spin
// must hold one of the three. Currency has no rarity of its own and counts as Common.
static CharacterSkinRarity RarityOfPrize(const SpinContent& spin)
{
    if (spin.SkinContent)
        return spin.SkinContent->CharacterSkin->Rarity;
    if (spin.CurrencyContent)
        return CharacterSkinRarity::Common;
    return AsSkinRarity(GetService<IAbilityService>()->Config()->GetAbility(spin.AbilityCardContent->Ability)->Rarity);
}

void ProductSpinController::Describe(TypeBuilder<ProductSpinController>& type)
{
    type.Name("Kwex.Valdor.Controller.ProductSpinController");
    type.Base<Component>();
    type.Required("Holder", &ProductSpinController::Holder);
    type.Required("Wheel", &ProductSpinController::Wheel);
    type.Required("IntroSequencer", &ProductSpinController::IntroSequencer);
    type.Required("IntroSpin", &ProductSpinController::IntroSpin);
    type.Required("CommonSpin", &ProductSpinController::CommonSpin);
    type.Required("UncommonSpin", &ProductSpinController::UncommonSpin);
    type.Required("RareSpin", &ProductSpinController::RareSpin);
    type.Required("EpicSpin", &ProductSpinController::EpicSpin);
    type.Required("LegendarySpin", &ProductSpinController::LegendarySpin);
    type.Required("SpecialSpin", &ProductSpinController::SpecialSpin);
}
LIST_TYPE(ProductSpinController);

void ProductSpinController::Cover()
{
    Holder->SetActive(true);
    Wheel->SetAlpha(0); // until it turns
}

void ProductSpinController::Uncover()
{
    Holder->SetActive(false);
}

Task<> ProductSpinController::Show(Ref<SpinContent> spinContent)
{
    IntroSequencer->PlayAnimation(KinomationPreset::Intro);
    IntroSpin->Play();
    // The wait is tied to the lifetime of this component.
    co_await Delay(SpinDuration, Lifetime());
    // The effects are told apart by their place in the list, so it must keep running from Common
    // to Special.
    PickByRarity(RarityOfPrize(*spinContent), {CommonSpin, UncommonSpin, RareSpin, EpicSpin, LegendarySpin, SpecialSpin})->Play();
    Uncover();
}

} // namespace Kwex::Valdor
