#pragma once
#include "game/domain/skins/Avatar.h"
#include "game/domain/skins/CharacterSkin.h"
#include "game/wire/Shape.h"

namespace Orbis {
// A forward declaration is enough, since Sprite appears here only inside Ref in a parameter type.
class Sprite;
}

namespace Kwex::Valdor::Wire {

struct CharacterSkin {
    static void Describe(TypeBuilder<CharacterSkin>& type);

    Ref<Valdor::CharacterSkin> ToDomain() const;

    Guid Id;
    std::string Name;
    CharacterSkinRarity Rarity = CharacterSkinRarity::Unknown;
    int Number = 0;
    bool Owned = false;
};

struct CharacterSkinList {
    static void Describe(TypeBuilder<CharacterSkinList>& type);

    Ref<Valdor::CharacterSkinList> ToDomain() const;

    ListOrNull<CharacterSkin> List;
};

struct CharacterSkinColor {
    static void Describe(TypeBuilder<CharacterSkinColor>& type);

    Ref<Valdor::CharacterSkinColor> ToDomain() const;

    Guid Id;
    int Number = 0;
    std::string ColorHexCode;
    CharacterSkinColorType ColorType = CharacterSkinColorType::Unknown;
    bool Owned = false;
};

struct CharacterSkinColorList {
    static void Describe(TypeBuilder<CharacterSkinColorList>& type);

    Ref<Valdor::CharacterSkinColorList> ToDomain() const;

    ListOrNull<CharacterSkinColor> List;
};

/// Equips a skin, or a colour.
struct CharacterSkinRequest {
    static void Describe(TypeBuilder<CharacterSkinRequest>& type);

    // May belong to a skin or to a colour; the request itself does not say which.
    Guid Id;
};

struct Avatar {
    static void Describe(TypeBuilder<Avatar>& type);

    Guid Id;
    std::string InternalName;
    std::string AvatarUrl;
};

struct AvatarList {
    static void Describe(TypeBuilder<AvatarList>& type);

    /// The pictures that ToDomain needs, in its order.
    std::vector<std::string> AvatarUrls() const;
    Ref<Valdor::AvatarList> ToDomain(const std::vector<Ref<Orbis::Sprite>>& pictures) const;

    ListOrNull<Avatar> Avatares;
    // Passed on as it is, without a check that Avatares contains it.
    Guid Equipado;
};

struct AvatarRequest {
    static void Describe(TypeBuilder<AvatarRequest>& type);

    Guid Id;
};

} // namespace Kwex::Valdor::Wire
