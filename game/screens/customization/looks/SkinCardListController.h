#pragma once
#include "engine/assets/Templates.h"
#include "engine/objects/Component.h"
#include "framework/assets/AddressablesResponse.h"
#include "game/Valdor.h"
#include "game/domain/skins/CharacterSkin.h"
#include "game/services/account/IAccountService.h"
#include "game/services/analytics/ReportWords.h"

#include <vector>

namespace Orbis {
class Sprite;
}

namespace Kwex::Valdor {

class ButtonController;
class CharacterCustomize;
class ColorCardListController;
class CustomizationMenuController;
class SkinCardController;
class SkinLabelController;
class SkinRarityFilterController;

/// The outfit tab: the owned ones, then the locked ones, each in the backend's order.
class SkinCardListController final : public Component, public IPlayerUpdateListener {
public:
    static void Describe(TypeBuilder<SkinCardListController>& type);

    /// Where a picture fails to load no card is made, and it may be called again.
    Task<AddressablesResponse> Init(Ref<CharacterSkinList> skins);

    /// The card that is tried on, if it is owned but not worn.
    ObjectRef<SkinCardController> UnsavedPick() const;
    Task<> EquipSkin(ObjectRef<SkinCardController> card, ItemEquipSource source);

    /// Whether the outfit that is tried on takes a colour.
    bool TakesColor() const;

    void OnPlayerUpdated(const Ref<IPlayerLocal>& playerLocal) override;

private:
    void OnStarted() override;
    void OnDestroyed() override { SpriteLoadHandles.clear(); }
    void AddCard(const Ref<ICharacterSkin>& skin, Ref<Sprite> picture);
    Task<> SelectCard(ObjectRef<SkinCardController> card);
    void FilterSkins() const;

    Template SkinCardTemplate;
    ObjectRef<Valdor::SkinRarityFilterController> SkinRarityFilterController;
    ObjectRef<SceneObject> OwnedSkinsHolder;
    ObjectRef<SceneObject> LockedSkinsHolder;
    ObjectRef<SceneObject> GetNewSkinsSection;
    ObjectRef<Valdor::CustomizationMenuController> CustomizationMenuController;
    ObjectRef<Valdor::SkinLabelController> SkinLabelController;
    ObjectRef<Valdor::CharacterCustomize> CharacterCustomize;
    ObjectRef<ColorCardListController> ColorCardList;
    ObjectRef<ButtonController> BuySkinsButton;

    std::vector<AddressableHandle> SpriteLoadHandles;
    std::vector<ObjectRef<SkinCardController>> SkinCardList;
    ObjectRef<SkinCardController> SelectedSkinCard;
};

} // namespace Kwex::Valdor
