#pragma once
#include "game/services/GameService.h"
#include "game/services/skins/ICharacterSkinService.h"

namespace Kwex::Valdor {

class CharacterSkinService final : public GameService, public ICharacterSkinService {
public:
    using GameService::GameService;

    Ref<CharacterSkinList> SkinList() const override { return Skins; }
    Task<ServiceResponse> LoadSkins() override;
    Task<ServiceResponseOf<Ref<CharacterSkinAndColorList>>> GetSkinsAndColors() override;
    Task<ServiceResponse> EquipSkin(Ref<ICharacterSkin> characterSkin, ItemEquipSource source) override;
    Task<ServiceResponse> EquipSkinColor(Ref<CharacterSkinColor> characterSkinColor, ItemEquipSource source) override;

private:
    Task<ServiceResponseOf<Ref<CharacterSkinList>>> GetSkins();
    Task<ServiceResponseOf<Ref<CharacterSkinColorList>>> GetSkinColors();
    Task<ServiceResponse> Equip(Tamber::ServiceEndPointCode endPoint, Guid id, int number, ItemType type, ItemEquipSource source);

    Ref<CharacterSkinList> Skins;
};

} // namespace Kwex::Valdor
