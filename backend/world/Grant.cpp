#include "backend/world/Grant.h"

#include "backend/world/Wire.h"
#include "engine/base/Random.h"

namespace Kwex::Backend {

namespace {

constexpr std::size_t BonusesKept = 20;

/// The percentages add up to 100: the economy was checked.
template <class Items, class PercentOf>
const auto& Draw(const Items& items, PercentOf percentOf)
{
    int roll = Orbis::Random::Range(0, 100);
    return *std::find_if(items.begin(), items.end(), [&](const auto& item) { return (roll -= percentOf(item)) < 0; });
}

template <class Item>
const Item& AnyOf(const std::vector<Item>& items)
{
    return items.at(Orbis::Random::Range(0, static_cast<int>(items.size())));
}

} // namespace

Grant::Grant(World& world, Player& player, std::string source, std::string language)
    : Economy(world.Economy), Receiver(player), NextGrants(world.Switched.NextGrants), Language(std::move(language))
{
    world.Changed(player, std::move(source));
}

Grant& Grant::Add(const Prize& prize)
{
    const auto instead = NextGrants.extract(Receiver.Id);
    for (const Prize& each : instead ? instead.mapped() : std::vector{prize})
        Give(each);
    return *this;
}

void Grant::Give(const Prize& prize)
{
    // Coins and gems apart: the game reveals one entry in one step.
    if (prize.Coins > 0)
        Currencies.push_back(GiveCurrency(prize.Coins, 0));
    if (prize.Gems > 0)
        Currencies.push_back(GiveCurrency(0, prize.Gems));
    if (prize.Cards > 0)
        Cards.push_back(GiveCards(prize.Card, prize.Cards));
    if (prize.Skin > 0)
        Skins.push_back(GiveSkin(Economy.SkinNumbered(prize.Skin)));
    if (!prize.Spin.empty())
        Spins.push_back(GiveSpin(prize.Spin));
    if (!prize.CloudDrop.empty())
        Drops.push_back(GiveCloudDrop(prize.CloudDrop));
    if (!prize.Chest.empty())
        Chests.push_back(GiveChest(*FindBy(Economy.Chests, &Chest::Rarity, prize.Chest)));
    if (!prize.Feature.empty()) {
        Features.emplace_back(prize.Feature);
        if (!Contains(Receiver.Features, prize.Feature))
            Receiver.Features.push_back(prize.Feature);
    }
    if (prize.SecondSlot)
        OpenedSlot = Receiver.SecondSlotOpen = true;
}

json::object Grant::GiveChest(const Chest& chest)
{
    GiveCurrency(chest.Coins, 0);
    const json::array cards
        = ArrayOf(chest.Cards, [this](const CardPack& pack) { return GiveCards(AnyAbility(pack.Rarity), pack.Amount); });
    return {{"ChestRarity", chest.Rarity}, {"Coins", chest.Coins}, {"CardsRewards", cards}};
}

int Grant::AdvanceMedalBar(int medals)
{
    const int gained = std::clamp(Economy.DailyMedals.Milestones - Receiver.Milestone, 0, medals);
    for (int step = 0; step < gained; ++step) {
        if (Contains(Economy.DailyMedals.CloudDropsAt, ++Receiver.Milestone))
            Add({.CloudDrop = Draw(Economy.CloudDrops, [](const auto& entry) { return entry.second.Percent; }).first});
    }
    return gained;
}

void Grant::OfferMultiplying(const std::string& placement)
{
    const int extra = Economy.AdvertMultiplier - 1;
    if (Currency.Coins > 0 || Currency.Gems > 0)
        Receiver.Multipliable[placement] = {.Coins = Currency.Coins * extra, .Gems = Currency.Gems * extra};
    else
        Receiver.Multipliable.erase(placement);
}

json::object Grant::ToGameContent() const
{
    return {
        {"CharacterSkinContents", Skins},
        {"CurrencyContents", Currencies},
        {"UnlockSlot", OpenedSlot},
        {"CardsRewards", Cards},
        {"FeatureContents", Features},
        {"SpinsContents", Spins},
        {"CloudDropResults", Drops},
        {"ChestContents", Chests},
    };
}

json::object Grant::GiveCurrency(int coins, int gems)
{
    Receiver.Coins += coins;
    Receiver.Gems += gems;
    Currency.Coins += coins;
    Currency.Gems += gems;
    return {{"Coins", coins}, {"Gems", gems}};
}

json::object Grant::GiveCards(const std::string& ability, int amount)
{
    const int coins = CoinsInsteadOf(ability, amount);
    Receiver.Coins += coins;
    Converted += coins;
    if (coins == 0)
        Receiver.Abilities[ability].Cards += amount;
    return {{"Ability", ability}, {"Amount", amount}, {"ConvertedCoins", coins}};
}

json::object Grant::GiveSkin(const Skin& skin)
{
    const bool duplicate = Contains(Receiver.Skins, skin.Number);
    const int coins = duplicate ? Economy.SkinRarities.at(skin.Rarity).CoinsForDuplicate : 0;
    Receiver.Coins += coins;
    if (!duplicate)
        Receiver.Skins.push_back(skin.Number);
    return {
        {"CharacterSkin", Wire::CharacterSkin(Economy, skin, Receiver, Language)},
        {"HasCharacterSkin", duplicate},
        {"CoinsReward", coins},
        {"GemsReward", 0},
    };
}

json::object Grant::GiveSpin(const std::string& name)
{
    const SpinField& field = Draw(Economy.Spins.at(name), [](const SpinField& each) { return each.Percent; });
    json::object result{{"CharacterSkinContent", nullptr}, {"CurrencyContent", nullptr}, {"CardsRewards", nullptr}};
    if (field.Kind == "Skin")
        result["CharacterSkinContent"] = GiveSkin(*AnyOf(Economy.SkinsOf(field.Rarity)));
    else if (field.Kind == "Cards")
        result["CardsRewards"] = GiveCards(AnyAbility(field.Rarity), field.Amount);
    else
        result["CurrencyContent"] = field.Kind == "Coins" ? GiveCurrency(field.Amount, 0) : GiveCurrency(0, field.Amount);
    return result;
}

json::object Grant::GiveCloudDrop(const std::string& rarity)
{
    const auto describe = [this](const Prize& prize, std::string_view cardsName) {
        return json::object{
            {"Coins", prize.Coins},
            {"Card", prize.Cards > 0 ? prize.Card : "Unknown"},
            {cardsName, prize.Cards},
            {"ConvertedCoins", prize.Cards > 0 ? CoinsInsteadOf(prize.Card, prize.Cards) : 0},
        };
    };
    const Prize held = DrawFromCloud(rarity);
    const json::object reward = describe(held, "QuantityCard");
    if (held.Cards > 0)
        GiveCards(held.Card, held.Cards);
    else
        GiveCurrency(held.Coins, 0);

    const Bonus bonus{Guid::New(), DrawFromCloud(rarity), Economy.CloudDrops.at(rarity).BonusGems};
    if (Receiver.Bonuses.size() >= BonusesKept)
        Receiver.Bonuses.erase(Receiver.Bonuses.begin());
    Receiver.Bonuses.push_back(bonus);
    json::object offer = describe(bonus.Gives, "Quantity");
    offer.insert({{"AdRewarded", true}, {"Cost", bonus.Gems}, {"Signature", bonus.Signature.ToString()}});
    return {{"CloudDrop", json::object{{"DropRarity", rarity}}}, {"Reward", reward}, {"Bonus", offer}};
}

Prize Grant::DrawFromCloud(const std::string& rarity) const
{
    const CloudDrop& drop = Economy.CloudDrops.at(rarity);
    return Orbis::Random::Range(0, 2) == 0 ? Prize{.Coins = drop.Coins} : Prize{.Card = AnyAbility(rarity), .Cards = drop.Cards};
}

int Grant::CoinsInsteadOf(const std::string& ability, int amount) const
{
    const CardRarity& rarity = Economy.CardRarities.at(Economy.AbilityNamed(ability).Rarity);
    return Receiver.Owned(ability).Level >= std::ssize(rarity.Levels) ? amount * rarity.CoinsForSpareCard : 0;
}

const std::string& Grant::AnyAbility(const std::string& rarity) const
{
    return AnyOf(Economy.AbilitiesOf(rarity))->Name;
}

} // namespace Kwex::Backend
