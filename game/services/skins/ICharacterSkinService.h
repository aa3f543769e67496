#pragma once
#include "game/domain/skins/CharacterSkin.h"
#include "game/services/Service.h"
#include "game/services/analytics/ReportWords.h"

namespace Kwex::Valdor {

/// The backend's lists of skins and colours, and the player's choice. The look changes with the push that follows.
class ICharacterSkinService : public virtual Tamber::IService {
public:
    /// Of the last LoadSkins that succeeded.
    virtual Ref<CharacterSkinList> SkinList() const = 0;

    /// Also gives the skin collection, which must be loaded, the backend's ids and rarities.
    virtual Task<ServiceResponse> LoadSkins() = 0;

    /// Fresh ones, which are not kept.
    virtual Task<ServiceResponseOf<Ref<CharacterSkinAndColorList>>> GetSkinsAndColors() = 0;

    virtual Task<ServiceResponse> EquipSkin(Ref<ICharacterSkin> characterSkin, ItemEquipSource source) = 0;
    virtual Task<ServiceResponse> EquipSkinColor(Ref<CharacterSkinColor> characterSkinColor, ItemEquipSource source) = 0;
};

} // namespace Kwex::Valdor
