/*
 * Declares the wardrobe scene, which holds references to its menu, card lists, ability managers
 * and figure and coordinates them. The lifecycle overrides set it up and animate it, and closing
 * runs through CloseScene, SaveChanges and Leave as tasks.
 */
#pragma once
#include "framework/services/CallbackResponse.h"
#include "game/Valdor.h"
#include "game/screens/customization/CustomizationSceneData.h"
#include "game/widgets/BaseValdorScene.h"

namespace Kwex::Tamber {
class KinomatorBase;
}

namespace Kwex::Valdor {

class AbilityCardManager;
class AbilitySlotManager;
class ButtonController;
class CharacterCustomize;
class ColorCardListController;
class CustomizationMenuController;
class SkinCardListController;

// A scoped enum has int as its underlying type by default, so it can be declared here without its
// values; code that names them needs CustomizationMenuController.h.
enum class CustomizationMenuSection;

/// The wardrobe: the figure on its turntable, and beside it the tabs of abilities, outfits and colours.
class CustomizationScene final : public BaseValdorSceneOf<CustomizationSceneData> {
public:
    static void Describe(TypeBuilder<CustomizationScene>& type);

    // The override returns void and cannot wait, so the task is started and let go; IsClosing
    // deals with repeated presses.
    void OnBackClick() override { CloseScene().Forget(); }

private:
    // Inside the class TopBarConfig means this method, so the type needs its prefix.
    Valdor::TopBarConfig TopBarConfig() const override;
    Task<> DidLoad() override;
    Task<> ValdorWillAppear() override;
    Task<> ValdorWillDisappear() override;
    Task<> DidAppear() override;

    Task<CallbackResponse> GetAndLoadSkins();
    void OnTabChanged(CustomizationMenuSection section);
    Task<> CloseScene();
    Task<> SaveChanges();
    Task<> Leave();

    ObjectRef<ButtonController> BackButton;
    ObjectRef<Valdor::CustomizationMenuController> CustomizationMenuController;
    ObjectRef<Valdor::SkinCardListController> SkinCardListController;
    ObjectRef<Valdor::ColorCardListController> ColorCardListController;
    ObjectRef<AbilityCardManager> AbilityActiveCardManager;
    ObjectRef<Valdor::AbilitySlotManager> AbilitySlotManager;
    ObjectRef<KinomatorBase> KinomatorSequencerScene;
    ObjectRef<Valdor::CharacterCustomize> CharacterCustomize;
    // True while a CloseScene is running.
    bool IsClosing = false;
};

} // namespace Kwex::Valdor
