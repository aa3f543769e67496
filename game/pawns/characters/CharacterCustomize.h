#pragma once
#include "game/domain/skins/CharacterSkin.h"
#include "game/pawns/characters/BaseCharacterUI.h"

namespace Kwex::Valdor {

class ShadowBlob;

/// The character that tries things on: in the wardrobe, and when an outfit is revealed.
class CharacterCustomize final : public BaseCharacterUI {
public:
    static void Describe(TypeBuilder<CharacterCustomize>& type);

    void LoadColor(int skinColorId) override;
    void UnloadSkin() { RemoveModel(); }

    void PlayEquipAnimation();
    void PlayAbilityAnimation();

    // These throw for the rarity Unknown. No skin counts as a common one.
    void PlayRarityAuraAnimation(CharacterSkinRarity rarity);
    void PlaySkinRarityAuraAnimation(const Ref<CharacterSkin>& skin);
    void PlaySpinAnimation(const Ref<CharacterSkin>& skin);

    void StopRarityParticleSystem();

private:
    void OnCreated() override;
    void OnModelShown() override;

    ObjectRef<ShadowBlob> Shadow;
    ObjectRef<Orbis::Animator> BaseAnimator; // of the stand
    ObjectRef<Particles> ParticlesChangeSkin;
    ObjectRef<Particles> ParticlesChangeColor;
    ObjectRef<Particles> ParticlesEquip;

    // One for each rarity, from Common to Special.
    std::vector<ObjectRef<Particles>> ParticlesIntro;
    std::vector<ObjectRef<Particles>> ParticlesRarity;
};

} // namespace Kwex::Valdor
