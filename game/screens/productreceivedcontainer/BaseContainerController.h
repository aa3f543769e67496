#pragma once
#include "engine/assets/AssetRef.h"
#include "engine/objects/Component.h"
#include "game/Valdor.h"
#include "game/domain/rewards/GameContent.h"
#include "game/domain/skins/CharacterSkin.h"

#include <vector>

namespace Orbis {
class Animator;
}

namespace Kwex::Tamber {
class KinomatorBase;
}

namespace Kwex::Valdor {

class ButtonController;
class ContainerItemController;
class ProductReceivedThemeConfig;
class ProductReceivedThemeController;
class TextController;
class Vfx;
struct ProductReceivedTheme;

/// What chests and cloud drops share: it comes shut in its rarity's colours, a tap opens it, and a button finishes it.
class BaseContainerController : public Component {
public:
    static void Describe(TypeBuilder<BaseContainerController>& type);

    /// Ends when the player has finished it.
    virtual Routine ShowContainer();

    /// Before the next one.
    virtual void Reset();

protected:
    /// Throws an ArgumentError for a rarity that no container has.
    void SetupLayout(CharacterSkinRarity rarity, const ProductReceivedTheme& theme, bool isCloudDrop);

    /// The steps after the tap. They run as `ShowContainerRoutine`.
    virtual Routine OpenContainer() = 0;

    /// Shakes, and ends as it bursts open.
    Routine BreakOpen();
    Routine PopUpItem();
    Routine CloseContainer();
    void FinishContainer();

    ObjectRef<KinomatorBase> ExitContainerButtonKinomator;
    ObjectRef<ButtonController> ButtonFinishContainer;
    ObjectRef<Animator> AnimatorContainer; // takes "start", "open", "pop", "exit" and "skip"
    ObjectRef<KinomatorBase> SequencerContainerInfo;
    ObjectRef<ContainerItemController> ProductController;
    AssetRef<ProductReceivedThemeConfig> ThemeConfig;

    Ref<Valdor::GameContent> GameContent;
    RoutineHandle ShowContainerRoutine;

private:
    std::vector<ObjectRef<SceneObject>> RarityParts; // of the model; each has the name of the rarity that shows it
    ObjectRef<TextController> DescriptionLabel;
    ObjectRef<ButtonController> ButtonClickToOpen;
    ObjectRef<Vfx> VfxSpawn;
    ObjectRef<Vfx> VfxOpen;
    ObjectRef<Vfx> VfxOpened;
    ObjectRef<Vfx> VfxPopItem;
    ObjectRef<ProductReceivedThemeController> Theme;
    ObjectRef<SceneObject> ParentCloudDropTitle;
    bool ShowCompleted = false;
};

} // namespace Kwex::Valdor
