#include "game/domain/skins/CharacterSkin.h"

#include "engine/base/Require.h"
#include "engine/base/Type.h"

namespace Kwex::Valdor {

void Describe(TypeBuilder<CharacterSkinRarity>& type)
{
    type.Name("Kwex.Valdor.CharacterSkinRarity");
    type.Value("Unknown", CharacterSkinRarity::Unknown);
    type.Value("Common", CharacterSkinRarity::Common);
    type.Value("Uncommon", CharacterSkinRarity::Uncommon);
    type.Value("Rare", CharacterSkinRarity::Rare);
    type.Value("Epic", CharacterSkinRarity::Epic);
    type.Value("Legendary", CharacterSkinRarity::Legendary);
    type.Value("Special", CharacterSkinRarity::Special);
}

void Describe(TypeBuilder<CharacterSkinColorType>& type)
{
    type.Name("Kwex.Valdor.CharacterSkinColorType");
    type.Value("Unknown", CharacterSkinColorType::Unknown);
    type.Value("Common", CharacterSkinColorType::Common);
    type.Value("Special", CharacterSkinColorType::Special);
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
