/*
 * Switches a menu between its ability, skin and colour sections. A tab's click calls Open, which
 * updates the tabs and containers, plays the outfit's name in or out, resets the ability
 * exhibition for a looks section, and then raises OnTabChanged. Subscribers must be attached
 * before Init if they are to hear about the first section.
 */
#include "game/screens/customization/CustomizationMenuController.h"

#include "engine/objects/SceneObject.h"
#include "framework/motion/KinomatorBase.h"
#include "game/screens/customization/CustomizationMenuTabController.h"
#include "game/screens/customization/ability/AbilityExhibitionController.h"

namespace Kwex::Valdor {

void CustomizationMenuController::Describe(TypeBuilder<CustomizationMenuController>& type)
{
    type.Name("Kwex.Valdor.Controller.Customization.CustomizationMenuController");
    type.Base<Component>();
    type.Required("TabAbility", &CustomizationMenuController::TabAbility);
    type.Required("TabSkin", &CustomizationMenuController::TabSkin);
    type.Required("TabColor", &CustomizationMenuController::TabColor);
    type.Required("SkillContainer", &CustomizationMenuController::SkillContainer);
    type.Required("SkinContainer", &CustomizationMenuController::SkinContainer);
    type.Required("ColorContainer", &CustomizationMenuController::ColorContainer);
    type.Required("NameKinomator", &CustomizationMenuController::NameKinomator);
    type.Required("AbilityExhibitionController", &CustomizationMenuController::AbilityExhibitionController);
}
LIST_TYPE(CustomizationMenuController);

void CustomizationMenuController::Init()
{
    TabAbility->Init([this] { Open(CustomizationMenuSection::Ability); });
    TabSkin->Init([this] { Open(CustomizationMenuSection::Skin); });
    TabColor->Init([this] { Open(CustomizationMenuSection::Color); });
    Open(CustomizationMenuSection::Ability);
}

void CustomizationMenuController::Open(CustomizationMenuSection section)
{
    // Each call compares its own section with the one asked for, so a single pass switches the old
    // tab off and the new one on. For Skin, only TabSkin is selected and only SkinContainer is
    // active.
    const auto show = [section](CustomizationMenuSection own, CustomizationMenuTabController& tab, SceneObject& container) {
        tab.SetSelected(own == section);
        container.SetActive(own == section);
    };
    show(CustomizationMenuSection::Ability, *TabAbility, *SkillContainer);
    show(CustomizationMenuSection::Skin, *TabSkin, *SkinContainer);
    show(CustomizationMenuSection::Color, *TabColor, *ColorContainer);

    const bool isAboutLooks = section != CustomizationMenuSection::Ability;
    // The exchange stores the new state and returns the old, so the name moves only on a change:
    // Ability to Skin plays Intro, Skin to Color plays nothing, Color to Ability plays Outro.
    if (std::exchange(ShowsName, isAboutLooks) != isAboutLooks)
        NameKinomator->PlayAnimation(isAboutLooks ? KinomationPreset::Intro : KinomationPreset::Outro);
    if (isAboutLooks)
        AbilityExhibitionController->Reset();
    // Raised last, so that handlers find the tabs and containers already switched.
    OnTabChanged(section);
}

void CustomizationMenuController::SetTabColorEnable(bool enable)
{
    TabColor->SetEnable(enable);
}

} // namespace Kwex::Valdor
