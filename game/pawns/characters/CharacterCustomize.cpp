#include "game/pawns/characters/CharacterCustomize.h"

#include "engine/animation/Animator.h"
#include "engine/base/Checked.h"
#include "engine/effects/Particles.h"
#include "game/pawns/looks/ShadowBlob.h"

namespace Kwex::Valdor {

static void PlayForRarity(const std::vector<ObjectRef<Particles>>& effects, CharacterSkinRarity rarity)
{
    using enum CharacterSkinRarity;
    constexpr std::array order{Common, Uncommon, Rare, Epic, Legendary, Special};
    const auto found = std::ranges::find(order, rarity);
    if (found == order.end())
        throw ArgumentError("There is no effect for the rarity " + NameOf(rarity) + ".");
    At(effects, found - order.begin())->Play();
}

static CharacterSkinRarity RarityOrCommon(const Ref<CharacterSkin>& skin)
{
    return skin ? skin->Rarity : CharacterSkinRarity::Common;
}

void CharacterCustomize::Describe(TypeBuilder<CharacterCustomize>& type)
{
    type.Name("Kwex.Valdor.Controller.CharacterCustomize");
    type.Base<BaseCharacterUI>();
    type.Required("Shadow", &CharacterCustomize::Shadow);
    type.Required("BaseAnimator", &CharacterCustomize::BaseAnimator);
    type.Required("ParticlesChangeSkin", &CharacterCustomize::ParticlesChangeSkin);
    type.Required("ParticlesChangeColor", &CharacterCustomize::ParticlesChangeColor);
    type.Required("ParticlesEquip", &CharacterCustomize::ParticlesEquip);
    type.Member("ParticlesIntro", &CharacterCustomize::ParticlesIntro);
    type.Member("ParticlesRarity", &CharacterCustomize::ParticlesRarity);
}
LIST_TYPE(CharacterCustomize);

void CharacterCustomize::OnCreated()
{
    Shadow->Hide(true);
}

void CharacterCustomize::OnModelShown()
{
    BaseCharacterUI::OnModelShown();
    BaseAnimator->SetTrigger("changeSkin");
    Trigger("DoJoke");
    ParticlesChangeSkin->Play();
    Shadow->Hide(false);
}

void CharacterCustomize::LoadColor(int skinColorId)
{
    BaseCharacterUI::LoadColor(skinColorId);
    ParticlesChangeColor->Play();
}

void CharacterCustomize::PlayEquipAnimation()
{
    Trigger("Comemora");
    ParticlesEquip->Play();
}

void CharacterCustomize::PlayAbilityAnimation()
{
    Trigger("abilityUse");
}

void CharacterCustomize::PlayRarityAuraAnimation(CharacterSkinRarity rarity)
{
    PlayForRarity(ParticlesRarity, rarity);
}

void CharacterCustomize::PlaySkinRarityAuraAnimation(const Ref<CharacterSkin>& skin)
{
    PlayForRarity(ParticlesRarity, RarityOrCommon(skin));
}

void CharacterCustomize::PlaySpinAnimation(const Ref<CharacterSkin>& skin)
{
    PlayForRarity(ParticlesIntro, RarityOrCommon(skin));
}

void CharacterCustomize::StopRarityParticleSystem()
{
    for (const ObjectRef<Particles>& aura : ParticlesRarity) {
        aura->Stop();
        aura->Clear();
    }
}

} // namespace Kwex::Valdor
