#pragma once
#include "engine/objects/Component.h"
#include "engine/objects/Event.h"
#include "game/Valdor.h"

namespace Kwex::Tamber {
class KinomatorBase;
}

namespace Kwex::Valdor {

class AbilityExhibitionController;
class CustomizationMenuTabController;

enum class CustomizationMenuSection { Ability, Skin, Color };

/// The wardrobe's three tabs, of which one shows its container.
class CustomizationMenuController final : public Component {
public:
    static void Describe(TypeBuilder<CustomizationMenuController>& type);

    /// Opens the ability tab.
    void Init();
    void Open(CustomizationMenuSection section);
    void SetTabColorEnable(bool enable);

    Event<CustomizationMenuSection> OnTabChanged;

private:
    ObjectRef<CustomizationMenuTabController> TabAbility;
    ObjectRef<CustomizationMenuTabController> TabSkin;
    ObjectRef<CustomizationMenuTabController> TabColor;
    ObjectRef<SceneObject> SkillContainer;
    ObjectRef<SceneObject> SkinContainer;
    ObjectRef<SceneObject> ColorContainer;
    ObjectRef<KinomatorBase> NameKinomator; // the outfit's name, above the figure
    ObjectRef<Valdor::AbilityExhibitionController> AbilityExhibitionController;
    bool ShowsName = false;
};

} // namespace Kwex::Valdor
