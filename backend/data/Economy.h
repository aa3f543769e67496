#pragma once

#include "backend/data/Described.h"

// The shape of content/backend/economy.json, which explains its members.
namespace Kwex::Backend {

struct Prize {
    int Coins = 0;
    int Gems = 0;
    int Skin = 0; ///< Everyone has skin 0, so it stands for none.
    std::string Card;
    int Cards = 0;
    std::string Spin;
    std::string CloudDrop;
    std::string Chest;
    std::string Feature;
    bool SecondSlot = false;
};
BOOST_DESCRIBE_STRUCT(Prize, (), (Coins, Gems, Skin, Card, Cards, Spin, CloudDrop, Chest, Feature, SecondSlot))

struct Price {
    int Coins = 0;
    int Gems = 0;
    int Before = 0;
};
BOOST_DESCRIBE_STRUCT(Price, (), (Coins, Gems, Before))

struct Skin {
    int Number = 0;
    Words Name;
    std::string Rarity;
};
BOOST_DESCRIBE_STRUCT(Skin, (), (Number, Name, Rarity))

struct SkinRarity {
    int Code = 0;
    int CoinsForDuplicate = 0;
};
BOOST_DESCRIBE_STRUCT(SkinRarity, (), (Code, CoinsForDuplicate))

struct SkinColour {
    int Number = 0;
    std::string Hex;
};
BOOST_DESCRIBE_STRUCT(SkinColour, (), (Number, Hex))

struct Modifier {
    std::string Type;
    double First = 0;
    double Step = 0;
};
BOOST_DESCRIBE_STRUCT(Modifier, (), (Type, First, Step))

struct Ability {
    std::string Name;
    std::string Rarity;
    bool Active = false;
    std::vector<Modifier> Modifiers;
};
BOOST_DESCRIBE_STRUCT(Ability, (), (Name, Rarity, Active, Modifiers))

struct LevelUp {
    int Cards = 0;
    int Coins = 0;
};
BOOST_DESCRIBE_STRUCT(LevelUp, (), (Cards, Coins))

struct CardRarity {
    int Code = 0;
    int CoinsForSpareCard = 0;
    int OfferCards = 0;
    int OfferGems = 0;
    std::vector<LevelUp> Levels;
};
BOOST_DESCRIBE_STRUCT(CardRarity, (), (Code, CoinsForSpareCard, OfferCards, OfferGems, Levels))

struct SpinField {
    std::string Kind;
    std::string Rarity;
    int Amount = 1;
    int Percent = 0;
};
BOOST_DESCRIBE_STRUCT(SpinField, (), (Kind, Rarity, Amount, Percent))

struct Product {
    std::string Name;
    Words Title;
    Words Description;
    Price Cost;
    Prize Gives;
};
BOOST_DESCRIBE_STRUCT(Product, (), (Name, Title, Description, Cost, Gives))

struct CardPack {
    std::string Rarity;
    int Amount = 0;
};
BOOST_DESCRIBE_STRUCT(CardPack, (), (Rarity, Amount))

struct Chest {
    std::string Rarity;
    int Gems = 0;
    int Coins = 0;
    std::vector<CardPack> Cards;
};
BOOST_DESCRIBE_STRUCT(Chest, (), (Rarity, Gems, Coins, Cards))

struct CloudDrop {
    int Percent = 0;
    int Coins = 0;
    int Cards = 0;
    int BonusGems = 0;
};
BOOST_DESCRIBE_STRUCT(CloudDrop, (), (Percent, Coins, Cards, BonusGems))

struct RoadLevel {
    int Xp = 0;
    Prize Reward;
};
BOOST_DESCRIBE_STRUCT(RoadLevel, (), (Xp, Reward))

struct DailySpin {
    std::string Spin;
    TimeSpan Cooldown;
    int AdvertSpins = 0;
};
BOOST_DESCRIBE_STRUCT(DailySpin, (), (Spin, Cooldown, AdvertSpins))

struct MedalBar {
    int Milestones = 0;
    std::vector<int> CloudDropsAt;
};
BOOST_DESCRIBE_STRUCT(MedalBar, (), (Milestones, CloudDropsAt))

struct RankingTheme {
    std::string Theme;
    Words Name;
};
BOOST_DESCRIBE_STRUCT(RankingTheme, (), (Theme, Name))

struct RankingRules {
    Price Join;
    TimeSpan ClosedBeforeEnd;
    int MaxPlayers = 0;
    std::map<std::string, int> MedalPoints;
    std::vector<RankingTheme> Themes;
    std::vector<Prize> Prizes;
};
BOOST_DESCRIBE_STRUCT(RankingRules, (), (Join, ClosedBeforeEnd, MaxPlayers, MedalPoints, Themes, Prizes))

struct Economy {
    Prize Start;
    Price Rename;
    int PowerPerLevel = 0;
    int AdvertMultiplier = 0;
    int XpPerRound = 0;
    int XpForWinning = 0;
    int MaxFriends = 0;
    int MaxInvites = 0;
    TimeSpan AbilityCooldown;
    std::map<std::string, SkinRarity> SkinRarities;
    std::vector<Skin> Skins;
    std::vector<SkinColour> Colours;
    std::map<std::string, CardRarity> CardRarities;
    std::vector<Ability> Abilities;
    std::map<std::string, std::vector<SpinField>> Spins;
    DailySpin Daily;
    std::vector<Product> Products;
    std::vector<Chest> Chests;
    std::map<std::string, CloudDrop> CloudDrops;
    MedalBar DailyMedals;
    std::vector<RoadLevel> Road;
    RankingRules Ranking;

    // These throw NotFoundError.
    const Skin& SkinNumbered(int number) const;
    const Ability& AbilityNamed(const std::string& name) const;

    const std::vector<LevelUp>& LevelsOf(const std::string& ability) const;
    std::vector<const Skin*> SkinsOf(const std::string& rarity) const;
    std::vector<const Ability*> AbilitiesOf(const std::string& rarity) const;

    /// Throws where one entry names another that doesn't exist, or odds don't add up.
    void Check() const;
    void Check(const Prize& prize) const;
};
BOOST_DESCRIBE_STRUCT(Economy, (),
    (Start, Rename, PowerPerLevel, AdvertMultiplier, XpPerRound, XpForWinning, MaxFriends, MaxInvites, AbilityCooldown,
        SkinRarities, Skins, Colours, CardRarities, Abilities, Spins, Daily, Products, Chests, CloudDrops, DailyMedals, Road,
        Ranking))

} // namespace Kwex::Backend
