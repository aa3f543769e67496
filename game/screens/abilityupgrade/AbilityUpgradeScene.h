/*
 * Declares the overlay that presents an ability's rise from one level to another, with the ability
 * and both levels handed over in an AbilityUpgradeSceneData. The lifecycle overrides return tasks,
 * while the intro is a Routine of its own. The scene is also a player update listener, so it can
 * be handed player changes through OnPlayerUpdated.
 */
#pragma once
#include "engine/assets/AssetRef.h"
#include "engine/tasks/Task.h"
#include "game/screens/abilityupgrade/AbilityUpgradeSceneData.h"
#include "game/services/account/IAccountService.h"
#include "game/widgets/BaseValdorOverlayScene.h"

namespace Orbis {
class AudioClip;
}

namespace Kwex::Tamber {
class KinomatorBase;
}

namespace Kwex::Valdor {

class AbilityAttributeManager;
class AbilityCardView;
class ButtonController;
class LevelUpgradeController;
class ProductReceivedThemeConfig;
class ProductReceivedThemeController;
class SkillUpgradeController;
class TextController;
class Vfx;

/// Celebrates an ability that was just unlocked or raised. Only its button, which comes last, closes it.
class AbilityUpgradeScene final : public BaseValdorOverlayScene<AbilityUpgradeSceneData>, public IPlayerUpdateListener {
public:
    static void Describe(TypeBuilder<AbilityUpgradeScene>& type);

    void OnPlayerUpdated(const Ref<IPlayerLocal>& playerLocal) override;

private:
    Task<> DidLoad() override;
    Task<> DidAppear() override;
    Task<> ValdorWillDisappear() override;
    Routine PlayIntroAnimation();

    // The Valdor:: prefix is needed because the member has the name of its type, which it hides
    // inside the class; the same goes for SkillUpgradeController and LevelUpgradeController below.
    ObjectRef<Valdor::ProductReceivedThemeController> ProductReceivedThemeController;
    AssetRef<ProductReceivedThemeConfig> ThemeConfig;
    ObjectRef<TextController> Title;
    ObjectRef<AbilityCardView> CardView;
    ObjectRef<Valdor::SkillUpgradeController> SkillUpgradeController;
    ObjectRef<Valdor::LevelUpgradeController> LevelUpgradeController;
    ObjectRef<AbilityAttributeManager> AttributeManager;
    ObjectRef<ButtonController> CloseButton;
    ObjectRef<KinomatorBase> CloseButtonKinomator;
    ObjectRef<Vfx> VfxUpgrade;
    ObjectRef<Vfx> VfxPurchase;
    // With three clips, for example, the rows from the third on share one note.
    std::vector<AssetRef<AudioClip>> RowNotes; // rising; the last serves all further rows
    float TimeToStartAttributeAnimation = 1;
    float TimeBetweenAttributeAnimation = 0.3f;
    float TimeToShowButtonAfterAttributeAnimation = 0.8f;
};

} // namespace Kwex::Valdor
