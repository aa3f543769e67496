#pragma once
#include "engine/assets/AssetRef.h"
#include "engine/objects/Component.h"
#include "engine/objects/SceneObject.h"
#include "game/Valdor.h"
#include "game/domain/rewards/CardsReward.h"
#include "game/domain/skins/CharacterSkin.h"
#include "game/services/account/IAccountService.h"

namespace Kwex::Tamber {
class DsLayoutChanger;
class KinomatorBase;
class VoraFxUfoGenerator;
} // namespace Kwex::Tamber

namespace Kwex::Valdor {

class CharacterCustomize;
class ProductDuplicateController;
class ProductReceivedThemeConfig;
class ProductReceivedThemeController;
class TextController;

/// The part of the reveal that every step fills in its turn.
class ProductStage final : public Component, public IPlayerUpdateListener {
public:
    static void Describe(TypeBuilder<ProductStage>& type);

    /// The picture of a kind of product, in the aura of a rarity. Takes away what the step before has left.
    void Set(std::string_view layout, CharacterSkinRarity aura);

    /// Continue steps back while there is something better to tap.
    void SetContinueIsMain(bool isMain);

    /// The bank has all of a grant from the start, but the purses leave out so much of it until it lands.
    void SetToCome(int coins, int gems);
    void AddToCome(int coins, int gems) { SetToCome(CoinsToCome + coins, GemsToCome + gems); }

    /// The purse counts up as the first icon lands.
    void FlyToPurse(VoraFxUfoGenerator& generator, ProductType currency, int amount);

    /// The push with a grant may come late.
    void OnPlayerUpdated(const Ref<IPlayerLocal>&) override { AddToCome(0, 0); }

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
    int CoinsToCome = 0;
    int GemsToCome = 0;
};

} // namespace Kwex::Valdor
