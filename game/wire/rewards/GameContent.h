#pragma once
#include "game/domain/rewards/CardsReward.h"
#include "game/domain/rewards/ChestContent.h"
#include "game/domain/rewards/GameContent.h"
#include "game/wire/rewards/CloudDrops.h"
#include "game/wire/skins/Skins.h"

#include <optional>

namespace Kwex::Valdor::Wire {

struct CharacterSkinContent {
    static void Describe(TypeBuilder<CharacterSkinContent>& type);

    Ref<Valdor::CharacterSkinContent> ToDomain() const;

    // The Wire:: qualifier is needed because the member takes the name of its own type.
    std::optional<Wire::CharacterSkin> CharacterSkin;
    // Nothing in this struct ties the flag to whether CharacterSkin holds a value.
    bool HasCharacterSkin = false;
    int CoinsReward = 0;
    int GemsReward = 0;
};

struct CurrencyContent {
    static void Describe(TypeBuilder<CurrencyContent>& type);

    Ref<Valdor::CurrencyContent> ToDomain() const;

    int Coins = 0;
    int Gems = 0;
};

struct CardsReward {
    static void Describe(TypeBuilder<CardsReward>& type);

    Ref<Valdor::CardsReward> ToDomain() const;

    std::string Ability;
    int Amount = 0;
    int ConvertedCoins = 0;
};

struct SpinContent {
    static void Describe(TypeBuilder<SpinContent>& type);

    Ref<Valdor::SpinContent> ToDomain() const;

    std::optional<Wire::CharacterSkinContent> CharacterSkinContent;
    std::optional<Wire::CurrencyContent> CurrencyContent;
    std::optional<CardsReward> CardsRewards;
};

struct ChestContent {
    static void Describe(TypeBuilder<ChestContent>& type);

    Ref<Valdor::ChestContent> ToDomain() const;

    std::string ChestRarity;
    int Coins = 0;
    ListOrNull<CardsReward> CardsRewards;
};

struct GameContent {
    static void Describe(TypeBuilder<GameContent>& type);

    Ref<Valdor::GameContent> ToDomain() const;

    ListOrNull<CharacterSkinContent> CharacterSkinContents;
    ListOrNull<CurrencyContent> CurrencyContents;
    bool UnlockSlot = false;
    // A plain vector can be empty but not absent, unlike the optional members of SpinContent.
    std::vector<CardsReward> CardsRewards;
    std::vector<std::string> FeatureContents;
    std::vector<SpinContent> SpinsContents;
    std::vector<CloudDropResult> CloudDropResults;
    std::vector<ChestContent> ChestContents;
};

} // namespace Kwex::Valdor::Wire
