#pragma once
#include "game/domain/rewards/CardsReward.h"

namespace Kwex::Valdor {

enum class ChestRarity { Unknown, Uncommon, Rare, Epic, Legendary };
void Describe(TypeBuilder<ChestRarity>& type);

/// An opened chest. It is revealed item by item, then as a summary (the exhibition), in which cards that were paid out are
/// part of one tile of coins. Each Next takes from a queue and throws when that is empty; totals count what is left.
class ChestContent : public Shared {
public:
    ChestContent(int coins, std::vector<Ref<CardsReward>> cards, ChestRarity rarity);

    bool HasCoins() const { return Coins > 0; }
    bool HasCards() const { return !Cards.empty(); }
    bool HasAnyCardConverted() const;

    int ProductCount() const { return static_cast<int>(ProductTypes.size()); }
    bool HasProductToShow() const { return !ProductTypes.empty(); }
    bool HasExhibitionProductToShow() const { return !ExhibitionTypes.empty(); }
    ProductType NextProductType();
    ProductType NextExhibitionType();
    Ref<CardsReward> NextAbilityCardReward(bool isExhibition);

    int TotalCoins() const;
    CardTotals TotalCards() const;
    CardTotals TotalExhibitionCards() const;

    ChestRarity Rarity = ChestRarity::Unknown;
    int Coins = 0;
    std::vector<Ref<CardsReward>> Cards;
    std::vector<ProductType> ProductTypes;
    int ExhibitionCoins = 0;
    std::vector<Ref<CardsReward>> ExhibitionCards;
    std::vector<ProductType> ExhibitionTypes;
};

} // namespace Kwex::Valdor
