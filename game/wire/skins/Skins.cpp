#include "game/wire/skins/Skins.h"

#include "game/wire/Mapping.h"

namespace Kwex::Valdor::Wire {

void CharacterSkin::Describe(TypeBuilder<CharacterSkin>& type)
{
    type.Name("Kwex.Valdor.Wire.CharacterSkin");
    type.Member("Id", &CharacterSkin::Id);
    type.Member("Name", &CharacterSkin::Name);
    type.Member("Rarity", &CharacterSkin::Rarity);
    type.Member("Number", &CharacterSkin::Number);
    type.Member("Owned", &CharacterSkin::Owned);
}

Ref<Valdor::CharacterSkin> CharacterSkin::ToDomain() const
{
    return MakeRef<Valdor::CharacterSkin>(Id, Name, Rarity, Number, Owned);
}

void CharacterSkinList::Describe(TypeBuilder<CharacterSkinList>& type)
{
    type.Name("Kwex.Valdor.Wire.CharacterSkinList");
    type.Member("List", &CharacterSkinList::List);
}

Ref<Valdor::CharacterSkinList> CharacterSkinList::ToDomain() const
{
    return MakeRef<Valdor::CharacterSkinList>(Mapped(List));
}

void CharacterSkinColor::Describe(TypeBuilder<CharacterSkinColor>& type)
{
    type.Name("Kwex.Valdor.Wire.CharacterSkinColor");
    type.Member("Id", &CharacterSkinColor::Id);
    type.Member("Number", &CharacterSkinColor::Number);
    type.Member("ColorHexCode", &CharacterSkinColor::ColorHexCode);
    type.Member("ColorType", &CharacterSkinColor::ColorType);
    type.Member("Owned", &CharacterSkinColor::Owned);
}

Ref<Valdor::CharacterSkinColor> CharacterSkinColor::ToDomain() const
{
    // ColorHexCode is passed on as text, neither parsed nor checked here.
    return MakeRef<Valdor::CharacterSkinColor>(Id, Number, ColorHexCode, ColorType, Owned);
}

void CharacterSkinColorList::Describe(TypeBuilder<CharacterSkinColorList>& type)
{
    type.Name("Kwex.Valdor.Wire.CharacterSkinColorList");
    type.Member("List", &CharacterSkinColorList::List);
}

Ref<Valdor::CharacterSkinColorList> CharacterSkinColorList::ToDomain() const
{
    return MakeRef<Valdor::CharacterSkinColorList>(Mapped(List));
}

void CharacterSkinRequest::Describe(TypeBuilder<CharacterSkinRequest>& type)
{
    type.Name("Kwex.Valdor.Wire.CharacterSkinRequest");
    type.Member("Id", &CharacterSkinRequest::Id);
}

void Avatar::Describe(TypeBuilder<Avatar>& type)
{
    type.Name("Kwex.Valdor.Wire.Avatar");
    type.Member("Id", &Avatar::Id);
    type.Member("InternalName", &Avatar::InternalName);
    type.Member("AvatarUrl", &Avatar::AvatarUrl);
}

void AvatarList::Describe(TypeBuilder<AvatarList>& type)
{
    type.Name("Kwex.Valdor.Wire.AvatarList");
    type.Member("Avatares", &AvatarList::Avatares);
    type.Member("Equipado", &AvatarList::Equipado);
}

std::vector<std::string> AvatarList::AvatarUrls() const
{
    return Select(Present(Avatares), &Avatar::AvatarUrl);
}

Ref<Valdor::AvatarList> AvatarList::ToDomain(const std::vector<Ref<Sprite>>& pictures) const
{
    std::vector<Ref<Valdor::Avatar>> avatars;
    // avatars.size() is read before the new avatar is added, so it is the index of the current
    // one: for the third avatar it is 2, which picks the third picture. A picture that could not
    // be loaded must therefore keep its place in the list, or the later ones shift to the wrong
    // avatars.
    for (const Avatar& avatar : Present(Avatares))
        avatars.push_back(MakeRef<Valdor::Avatar>(avatar.Id, avatar.InternalName, At(pictures, avatars.size())));
    return MakeRef<Valdor::AvatarList>(std::move(avatars), Equipado);
}

void AvatarRequest::Describe(TypeBuilder<AvatarRequest>& type)
{
    type.Name("Kwex.Valdor.Wire.AvatarRequest");
    type.Member("Id", &AvatarRequest::Id);
}

} // namespace Kwex::Valdor::Wire
