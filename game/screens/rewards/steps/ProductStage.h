#pragma once
#include "engine/assets/AssetRef.h"
#include "engine/objects/Component.h"
#include "engine/objects/SceneObject.h"
#include "game/Valdor.h"
#include "game/domain/skins/CharacterSkin.h"

namespace Kwex::Tamber {
class DsLayoutChanger;
class KinomatorBase;
} // namespace Kwex::Tamber

namespace Kwex::Valdor {

class CharacterCustomize;
class ProductDuplicateController;
class ProductReceivedThemeConfig;
class ProductReceivedThemeController;
class TextController;

/// The part of the reveal that every step fills in its turn.
class ProductStage final : public Component {
public:
    static void Describe(TypeBuilder<ProductStage>& type);

    /// The picture of a kind of product, in the aura of a rarity. Takes away what the step before has left.
    void Set(std::string_view layout, CharacterSkinRarity aura);

    /// Continue steps back while there is something better to tap.
    void SetContinueIsMain(bool isMain);

    ObjectRef<KinomatorBase> ContentKinomator;
    ObjectRef<KinomatorBase> RightButtonsKinomator;
    ObjectRef<Valdor::CharacterCustomize> CharacterCustomize;
    ObjectRef<TextController> NameLabel;
    ObjectRef<DsLayoutChanger> RarityLayout;
    ObjectRef<SceneObject> NewLabelHolder;
    ObjectRef<ProductDuplicateController> DuplicateController;
    ObjectRef<ProductReceivedThemeController> Theme;
    AssetRef<ProductReceivedThemeConfig> ThemeConfig;

private:
    ObjectRef<DsLayoutChanger> LayoutProduct;
    ObjectRef<DsLayoutChanger> LayoutContinue;
};

} // namespace Kwex::Valdor
