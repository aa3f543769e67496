#include "game/wire/road/TrackModel.h"
#include "game/wire/shop/Products.h"
#include "tests/game/domain/Samples.h"

namespace Kwex::Valdor {
namespace {

using testing::ElementsAre;
using Step = ProductType;

constexpr std::string_view Grant = R"({"UnlockSlot": true, "FeatureContents": ["Ranking", "2"],
    "CharacterSkinContents": [
        {"CharacterSkin": {"Id": "00000000-0000-0000-0000-000000000001", "Name": "Fox", "Rarity": 30, "Number": 4, "Owned": true},
         "HasCharacterSkin": true, "CoinsReward": 1, "GemsReward": 2},
        {"CharacterSkin": {"Id": "00000000-0000-0000-0000-000000000002", "Name": "Owl", "Rarity": 10, "Number": 7, "Owned": true},
         "HasCharacterSkin": true, "CoinsReward": 0, "GemsReward": 0}],
    "CurrencyContents": [{"Coins": 0, "Gems": 20}, {"Coins": 10, "Gems": 0}, {"Coins": 100, "Gems": 200}],
    "CardsRewards": [{"Ability": "Banana", "Amount": 1, "ConvertedCoins": 1000}],
    "SpinsContents": [{"CharacterSkinContent": null, "CurrencyContent": {"Coins": 0, "Gems": 2000}, "CardsRewards": null}],
    "CloudDropResults": [{"CloudDrop": {"DropRarity": "Epic"},
        "Reward": {"QuantityCard": 2, "Card": "Tornado", "Coins": 0, "ConvertedCoins": 10000},
        "Bonus": {"AdRewarded": true, "Cost": 5, "Coins": 7, "ConvertedCoins": 0, "Quantity": 3, "Card": "Snowman",
                  "Signature": "00000000-0000-0000-0000-000000000003"}}],
    "ChestContents": [{"ChestRarity": "Rare", "Coins": 100000, "CardsRewards": [{"Ability": "Banana", "Amount": 10, "ConvertedCoins": 0}]}]})";

TEST(GameContent, IsRevealedInAFixedOrderAndCountsWhatIsLeft)
{
    const auto grant = FromApi<Wire::GameContent>(Grant).ToDomain();
    EXPECT_EQ(grant->GetProductTypeList(),
        (std::vector{Step::CloudDrop, Step::Chest, Step::Coins, Step::Coins, Step::Gems, Step::Gems, Step::CardConverted,
            Step::Skin, Step::DuplicatedSkin, Step::Spin, Step::SecondaryAbilitySlot, Step::Feature, Step::Feature}));
    EXPECT_EQ(grant->TotalCoinsReceived(), 111111);
    EXPECT_EQ(grant->TotalGemsReceived(), 2222);
    EXPECT_EQ(grant->TotalCardsReceived(), (CardTotals{{AbilityName::Banana, 11}}));
    EXPECT_THAT(grant->SkinUnlockedIds(), ElementsAre("7"));
    EXPECT_THAT(grant->Features, ElementsAre(Feature::Ranking, Feature::Unknown));
    EXPECT_EQ(grant->NextCurrencyContent()->Coins, 10);
    EXPECT_EQ(grant->NextSpinContent()->RewardType(), Step::Gems);

    const auto drop = grant->NextCloudDropContent();
    EXPECT_THAT(drop->ProductTypes, ElementsAre(Step::CardConverted));
    EXPECT_THAT(drop->Bonus->Reward->GetProductTypes(), ElementsAre(Step::Coins, Step::Card));
    EXPECT_EQ(drop->Bonus->Reward->CardReward->Amount, 3);

    grant->NextChestContent();
    EXPECT_EQ(grant->TotalCoinsReceived(), 1101);
    EXPECT_FALSE(grant->HasContainer());
    EXPECT_THROW(grant->NextChestContent(), InvalidOperationError);
}

TEST(GameContent, OneBadProductFailsTheGrant)
{
    ExpectApiRefusals<Wire::GameContent>(Grant,
        {
            {R"("Rarity": 30)", R"("Rarity": 0)", "\"rarity\""},
            {R"("Gems": 20})", R"("Gems": -1})", "\"gems\""},
            {R"("Tornado")", "null", "'ability' is not a valid ability."},
            {R"("Amount": 10)", R"("Amount": -1)", "Amount must more than 0"},
            {R"("Rare")", R"("rare")", "'rarity' is not a valid rarity."},
        });
    ExpectApiRefusals<Wire::GameContent>(
        R"({"CharacterSkinContents": [], "CurrencyContents": [], "UnlockSlot": false, "CardsRewards": null,
        "FeatureContents": null, "SpinsContents": null, "CloudDropResults": null, "ChestContents": null})",
        {{"[]", "null", "null"}});
}

TEST(Chest, CardsThatWerePaidOutJoinTheCoinsOfTheSummary)
{
    const auto cards = MakeRef<CardsReward>(AbilityName::Banana, 5, 0);
    const auto paidOut = MakeRef<CardsReward>(AbilityName::Tornado, 3, 30);
    const struct {
        int Coins;
        std::vector<Ref<CardsReward>> Cards;
        std::vector<Step> Reveal, Summary;
        int SummaryCoins;
    } cases[] = {
        {50, {cards, paidOut}, {Step::Coins, Step::Card, Step::CardConverted}, {Step::Coins, Step::Card}, 80},
        {0, {paidOut, cards}, {Step::CardConverted, Step::Card}, {Step::Coins, Step::Card}, 30},
        {0, {cards}, {Step::Card}, {Step::Card}, 0},
    };
    for (const auto& expected : cases) {
        ChestContent chest(expected.Coins, expected.Cards, ChestRarity::Rare);
        EXPECT_EQ(chest.ProductTypes, expected.Reveal);
        EXPECT_EQ(chest.ExhibitionTypes, expected.Summary);
        EXPECT_EQ(chest.ExhibitionCoins, expected.SummaryCoins);
        EXPECT_EQ(chest.TotalCards(), (CardTotals{{AbilityName::Banana, 5}}));
        EXPECT_EQ(chest.NextAbilityCardReward(true), cards);
        EXPECT_EQ(chest.NextAbilityCardReward(false), expected.Cards[0]);
    }
}

TEST(Shop, ASpinTakesItsLookFromItsBestCategory)
{
    constexpr std::string_view Shop
        = R"({"GameCurrencyProducts": [{"Id": "00000000-0000-0000-0000-000000000001", "InternalName": "spin",
        "ShopCategory": 10, "Cost": {"Type": 20, "Value": 100, "Offer": 80}, "Active": true, "Name": "Spin", "Description": "Try it",
        "CharacterSkins": [], "Spins": [{"Id": "00000000-0000-0000-0000-000000000002", "PrizeCategories": [
            {"PrizeCategoryType": 4, "HitRate": 12.5, "Items": [{"HitRate": 100, "ItemType": 520, "Quantity": 12}]},
            {"PrizeCategoryType": 2, "HitRate": 20, "Items": []}, {"PrizeCategoryType": 1, "HitRate": 60, "Items": []},
            {"PrizeCategoryType": 3, "HitRate": 7.5, "Items": [{"HitRate": 10, "ItemType": 30, "Quantity": 1},
                                                               {"HitRate": 90, "ItemType": 10, "Quantity": 1}]}]}]}]})";
    const auto product = FromApi<Wire::GameCurrencyProductList>(Shop).ToDomain()->GameCurrencyProductList.at(0);
    EXPECT_EQ(product->Cost.Offer, 80);
    Spin& spin = *product->Spins.at(0);
    EXPECT_EQ(spin.AbilityCardAmount(), 12);
    using enum SpinPrizeCategoryItemType;
    for (const auto look : {CharacterSkinRare, CurrencyCoins, CurrencyGems, CardsEpic}) {
        EXPECT_EQ(spin.RaritySpin(), look);
        spin.PrizeCategories.pop_back();
    }
    EXPECT_EQ(spin.RaritySpin(), Unknown);

    ExpectApiRefusals<Wire::GameCurrencyProductList>(
        Shop, {{"Try it", " ", "description"}, {"12.5", "-0.5", "hitRate"}, {"80", "-1", "offer"}});
}

TEST(Shop, ChestsAndCardOffersAreChecked)
{
    ExpectApiRefusals<Wire::ChestConfig>(
        R"({"Chests": [{"Id": "00000000-0000-0000-0000-000000000001", "Rarity": "Epic", "GemsCost": 0,
        "CoinsReward": 50, "Cards": [{"Amount": 3, "Rarity": "Rare"}], "InApp": false}]})",
        {{"Epic", "Huge", "'Huge' is not a valid rarity."},
            {R"([{"Amount": 3, "Rarity": "Rare"}])", "null", "Cards not be null or empty"}});

    const auto purchase
        = FromApi<Wire::CardOfferPurchase>(R"({"Card": "Snowman", "Amount": 4, "Status": "NotEnoughGems"})").ToDomain();
    EXPECT_EQ(purchase->Status, CardResultStatus::NotEnoughGems);
    EXPECT_EQ(purchase->GameContent->TotalCardsReceived(), (CardTotals{{AbilityName::Snowman, 4}}));
}

TEST(Road, TheLastRewardRepeats)
{
    const std::string level = R"({"Number": 1, "XpToLevelUp": 50, "Reward": {"Coins": 0, "Gems": 0, "Spin": null, "SkinNumber": 6,
        "FeatureInternalName": "GameMode", "CloudDrop": false, "DropRarity": "Unknown", "CardsAmount": 2, "AbilityCard": "3"}})";
    const std::string levels = level + "," + With(level, "1", "2");
    const std::string track = R"({"Levels": [)" + levels + "]}";
    const auto road = FromApi<Wire::TrackModel>(track).ToDomain();
    EXPECT_FALSE(road->Levels.at(0)->Reward->IsLoopItem);
    const LevelReward& last = *road->Levels.at(1)->Reward;
    EXPECT_TRUE(last.IsLoopItem);
    EXPECT_EQ(last.AbilityName, AbilityName::ImpactResistance);
    EXPECT_EQ(last.Feature, Feature::GameMode);

    ExpectApiRefusals<Wire::TrackModel>(
        track, {{"Unknown", "", "'' is not a valid cloud drop rarity."}, {levels, "", "no matching"}});
}

TEST(Avatars, AnEmptyListIsAList)
{
    const auto shape = FromApi<Wire::AvatarList>(R"({"Avatares": [], "Equipado": "00000000-0000-0000-0000-000000000004"})");
    EXPECT_THAT(shape.AvatarUrls(), ElementsAre());
    EXPECT_EQ(shape.ToDomain({})->Equipado, GuidEndingIn(4));
}

} // namespace
} // namespace Kwex::Valdor
