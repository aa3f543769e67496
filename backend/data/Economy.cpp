#include "backend/data/Economy.h"

#include "engine/base/Errors.h"

#include <fmt/format.h>

namespace Kwex::Backend {

namespace {

void Require(bool holds, std::string_view what, std::string_view name)
{
    if (!holds)
        throw Orbis::NotFoundError(fmt::format("economy.json lacks {} \"{}\".", what, name));
}

template <class Item>
std::vector<const Item*> OfRarity(const std::vector<Item>& items, const std::string& rarity)
{
    std::vector<const Item*> found;
    for (const Item& item : items) {
        if (item.Rarity == rarity)
            found.push_back(&item);
    }
    Require(!found.empty(), "anything of the rarity", rarity);
    return found;
}

void CheckSpin(const Economy& economy, const std::string& name, const std::vector<SpinField>& fields)
{
    int percent = 0;
    for (const SpinField& field : fields) {
        percent += field.Percent;
        if (field.Kind == "Skin")
            economy.SkinsOf(field.Rarity);
        else if (field.Kind == "Cards")
            economy.AbilitiesOf(field.Rarity);
        else
            Require(field.Kind == "Coins" || field.Kind == "Gems", "the kind of prize", field.Kind);
    }
    Require(percent == 100, "odds that add up to 100 for the spin", name);
}

} // namespace

const Skin& Economy::SkinNumbered(int number) const
{
    const Skin* const skin = FindBy(Skins, &Skin::Number, number);
    Require(skin, "the skin", std::to_string(number));
    return *skin;
}

const Ability& Economy::AbilityNamed(const std::string& name) const
{
    const Ability* const ability = FindBy(Abilities, &Ability::Name, name);
    Require(ability, "the ability", name);
    return *ability;
}

const std::vector<LevelUp>& Economy::LevelsOf(const std::string& ability) const
{
    return CardRarities.at(AbilityNamed(ability).Rarity).Levels;
}

std::vector<const Skin*> Economy::SkinsOf(const std::string& rarity) const
{
    return OfRarity(Skins, rarity);
}

std::vector<const Ability*> Economy::AbilitiesOf(const std::string& rarity) const
{
    return OfRarity(Abilities, rarity);
}

void Economy::Check(const Prize& prize) const
{
    SkinNumbered(prize.Skin);
    if (prize.Cards > 0)
        AbilityNamed(prize.Card);
    Require(prize.Spin.empty() || Spins.contains(prize.Spin), "the spin", prize.Spin);
    Require(prize.CloudDrop.empty() || CloudDrops.contains(prize.CloudDrop), "the cloud drop", prize.CloudDrop);
    Require(prize.Chest.empty() || FindBy(Chests, &Chest::Rarity, prize.Chest), "the chest", prize.Chest);
}

void Economy::Check() const
{
    for (const Skin& skin : Skins)
        Require(SkinRarities.contains(skin.Rarity), "the skin rarity", skin.Rarity);
    for (const Ability& ability : Abilities)
        Require(CardRarities.contains(ability.Rarity), "the card rarity", ability.Rarity);
    for (const auto& [name, fields] : Spins)
        CheckSpin(*this, name, fields);
    for (const Chest& chest : Chests) {
        for (const CardPack& pack : chest.Cards)
            AbilitiesOf(pack.Rarity);
    }
    int percent = 0;
    for (const auto& [rarity, drop] : CloudDrops) {
        AbilitiesOf(rarity);
        percent += drop.Percent;
    }
    Require(percent == 100, "odds that add up to 100 in", "CloudDrops");
    Require(!Road.empty(), "levels in", "Road");
    for (const RoadLevel& level : Road) {
        Require(level.Xp > 0, "experience above 0 for a level of", "Road");
        Check(level.Reward);
    }
    for (const Product& product : Products)
        Check(product.Gives);
    for (const Prize& prize : Ranking.Prizes)
        Check(prize);
    Require(!Ranking.Themes.empty(), "themes in", "Ranking");
    Check(Start);
    Check({.Spin = Daily.Spin});
}

} // namespace Kwex::Backend
