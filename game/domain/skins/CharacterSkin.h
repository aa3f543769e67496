#pragma once
#include "game/domain/player/PlayerParts.h"

namespace Kwex::Valdor {

enum class CharacterSkinRarity { Unknown = 0, Common = 10, Uncommon = 20, Rare = 30, Epic = 40, Legendary = 50, Special = 60 };
void Describe(TypeBuilder<CharacterSkinRarity>& type);

enum class CharacterSkinColorType { Unknown = 0, Common = 10, Special = 50 };
void Describe(TypeBuilder<CharacterSkinColorType>& type);

class CharacterSkin : public Shared {
public:
    CharacterSkin(Guid id, std::string name, CharacterSkinRarity rarity, int number, bool owned);

    void SetOwed() { Owned = true; }

    Guid Id;
    std::string Name;
    CharacterSkinRarity Rarity = CharacterSkinRarity::Unknown;
    Ref<PlayerCustom> Custom; // the skin's number, in the first colour
    bool Owned = false;
};
using ICharacterSkin = CharacterSkin;

class CharacterSkinColor : public Shared {
public:
    CharacterSkinColor(Guid id, int number, std::string colorHexCode, CharacterSkinColorType colorType, bool owned);

    Guid Id;
    int Number = 0;
    std::string ColorHexCode;
    CharacterSkinColorType ColorType = CharacterSkinColorType::Unknown;
    bool Owned = false;
};

class CharacterSkinList : public Shared {
public:
    explicit CharacterSkinList(std::vector<Ref<CharacterSkin>> list);

    std::vector<Ref<CharacterSkin>> List;
};

class CharacterSkinColorList : public Shared {
public:
    explicit CharacterSkinColorList(std::vector<Ref<CharacterSkinColor>> list);

    std::vector<Ref<CharacterSkinColor>> List;
};

class CharacterSkinAndColorList : public Shared {
public:
    CharacterSkinAndColorList(
        Ref<Valdor::CharacterSkinList> characterSkinList, Ref<Valdor::CharacterSkinColorList> characterSkinColorList);

    Ref<Valdor::CharacterSkinList> CharacterSkinList;
    Ref<Valdor::CharacterSkinColorList> CharacterSkinColorList;
};

} // namespace Kwex::Valdor
