#pragma once
#include "game/domain/Record.h"

namespace Kwex::Valdor {

enum class SpinType { Unknown, FreeDailySpin, RewardedAdDailySpin, CommonSpin, RareSpin, EpicSpin };
void Describe(TypeBuilder<SpinType>& type);

enum class SpinPrizeCategoryType { Unknown, Coins, Gems, CharacterSkins, AbilityCards };
void Describe(TypeBuilder<SpinPrizeCategoryType>& type);

enum class SpinPrizeCategoryItemType {
    Unknown = 0,
    CharacterSkinCommon = 10,
    CharacterSkinUncommon = 20,
    CharacterSkinRare = 30,
    CharacterSkinEpic = 40,
    CharacterSkinLegendary = 50,
    CharacterSkinSpecial = 60,
    CardsUncommon = 500,
    CardsRare = 510,
    CardsEpic = 520,
    CardsLegendary = 530,
    CurrencyCoins = 1000,
    CurrencyGems = 1001,
};
void Describe(TypeBuilder<SpinPrizeCategoryItemType>& type);

struct SpinPrizeCategoryItem {
    SpinPrizeCategoryItem(float hitRate, SpinPrizeCategoryItemType itemType, int quantity);

    float HitRate = 0; // percent, within its category
    SpinPrizeCategoryItemType ItemType = SpinPrizeCategoryItemType::Unknown;
    int Quantity = 0;
};

class SpinPrizeCategory : public Shared {
public:
    SpinPrizeCategory(SpinPrizeCategoryType prizeCategoryType, float hitRate, std::vector<SpinPrizeCategoryItem> items);

    SpinPrizeCategoryType PrizeCategoryType = SpinPrizeCategoryType::Unknown;
    float HitRate = 0; // percent
    std::vector<SpinPrizeCategoryItem> Items;
};

/// A prize wheel and its odds.
class Spin : public Shared {
public:
    Spin(Guid id, std::vector<Ref<SpinPrizeCategory>> prizeCategories);

    // The first category of the kind, or null.
    Ref<SpinPrizeCategory> Skins() const { return FindCategory(SpinPrizeCategoryType::CharacterSkins); }
    Ref<SpinPrizeCategory> Coins() const { return FindCategory(SpinPrizeCategoryType::Coins); }
    Ref<SpinPrizeCategory> Gems() const { return FindCategory(SpinPrizeCategoryType::Gems); }
    Ref<SpinPrizeCategory> AbilityCards() const { return FindCategory(SpinPrizeCategoryType::AbilityCards); }

    bool HasSkins() const { return Skins() != nullptr; }
    bool HasCoins() const { return Coins() != nullptr; }
    bool HasGems() const { return Gems() != nullptr; }
    bool HasAbilityCards() const { return AbilityCards() != nullptr; }

    /// The headline prize, which gives the wheel its look.
    SpinPrizeCategoryItemType RaritySpin() const;
    int AbilityCardAmount() const;

    Guid Id;
    std::vector<Ref<SpinPrizeCategory>> PrizeCategories;

private:
    Ref<SpinPrizeCategory> FindCategory(SpinPrizeCategoryType type) const;
};
using ISpin = Spin;

} // namespace Kwex::Valdor
