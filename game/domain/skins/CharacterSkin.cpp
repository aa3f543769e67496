#include "game/domain/skins/CharacterSkin.h"

#include "engine/base/Require.h"
#include "engine/base/Type.h"

namespace Kwex::Valdor {

void Describe(TypeBuilder<CharacterSkinRarity>& type)
{
    type.Name("Kwex.Valdor.CharacterSkinRarity");
    type.Value<CharacterSkinRarity::Unknown>();
    type.Value<CharacterSkinRarity::Common>();
    type.Value<CharacterSkinRarity::Uncommon>();
    type.Value<CharacterSkinRarity::Rare>();
    type.Value<CharacterSkinRarity::Epic>();
    type.Value<CharacterSkinRarity::Legendary>();
    type.Value<CharacterSkinRarity::Special>();
}

void Describe(TypeBuilder<CharacterSkinColorType>& type)
{
    type.Name("Kwex.Valdor.CharacterSkinColorType");
    type.Value<CharacterSkinColorType::Unknown>();
    type.Value<CharacterSkinColorType::Common>();
    type.Value<CharacterSkinColorType::Special>();
}

CharacterSkin::CharacterSkin(Guid id, std::string name, CharacterSkinRarity rarity, int number, bool owned)
    : Id(id), Name(Require::NotEmpty(std::move(name), "name")), Rarity(Require::Known(rarity, "rarity")),
      Custom(MakeRef<PlayerCustom>(Require::NotNegative(number, "number"), 1)), Owned(owned)
{
}

CharacterSkinColor::CharacterSkinColor(
    Guid id, int number, std::string colorHexCode, CharacterSkinColorType colorType, bool owned)
    : Id(id), Number(Require::NotNegative(number, "number")),
      ColorHexCode(Require::NotEmpty(std::move(colorHexCode), "colorHexCode")), ColorType(Require::Known(colorType, "colorType")),
      Owned(owned)
{
}

CharacterSkinList::CharacterSkinList(std::vector<Ref<CharacterSkin>> list) : List(std::move(list)) {}

CharacterSkinColorList::CharacterSkinColorList(std::vector<Ref<CharacterSkinColor>> list) : List(std::move(list)) {}

CharacterSkinAndColorList::CharacterSkinAndColorList(
    Ref<Valdor::CharacterSkinList> characterSkinList, Ref<Valdor::CharacterSkinColorList> characterSkinColorList)
    : CharacterSkinList(Require::NotNull(std::move(characterSkinList), "characterSkinList")),
      CharacterSkinColorList(Require::NotNull(std::move(characterSkinColorList), "characterSkinColorList"))
{
}

} // namespace Kwex::Valdor
