#pragma once
#include "engine/assets/Templates.h"
#include "engine/objects/Component.h"
#include "game/Valdor.h"
#include "game/domain/skins/CharacterSkin.h"
#include "game/services/account/IAccountService.h"
#include "game/services/analytics/ReportWords.h"

#include <vector>

namespace Orbis {
class ToggleGroup;
}

namespace Kwex::Valdor {

class CharacterCustomize;
class ColorCardController;
class SkinCardListController;

/// The colour tab. Every update of the player selects the worn colour.
class ColorCardListController final : public Component, public IPlayerUpdateListener {
public:
    static void Describe(TypeBuilder<ColorCardListController>& type);

    void Init(const CharacterSkinColorList& colours, Valdor::SkinCardListController& skins);

    /// The worn one until another is picked.
    int SelectedColorId() const;

    /// The card that is tried on, if it is owned but not worn, and the outfit takes a colour.
    ObjectRef<ColorCardController> UnsavedPick() const;
    Task<> EquipSkinColor(ObjectRef<ColorCardController> card, ItemEquipSource source);

    void OnPlayerUpdated(const Ref<IPlayerLocal>& playerLocal) override;

private:
    void SelectSkinColor(ObjectRef<ColorCardController> card);

    Template ColorCardControllerTemplate;
    ObjectRef<ToggleGroup> ColorListHolder;
    ObjectRef<CharacterCustomize> Pawn;

    ObjectRef<Valdor::SkinCardListController> SkinCardListController;
    std::vector<ObjectRef<ColorCardController>> ColorCardList;
    ObjectRef<ColorCardController> SelectedColorCard;
};

} // namespace Kwex::Valdor
