#include "backend/world/Wire.h"

#include "engine/base/Text.h"

#include <fmt/format.h>

namespace Kwex::Backend::Wire {

namespace {

int ItemType(const Economy& economy, const SpinField& field)
{
    if (field.Kind == "Skin")
        return economy.SkinRarities.at(field.Rarity).Code;
    if (field.Kind == "Cards")
        return economy.CardRarities.at(field.Rarity).Code;
    return field.Kind == "Coins" ? 1000 : 1001;
}

} // namespace

json::object Cost(const Price& price)
{
    const int charged = price.Gems > 0 ? price.Gems : price.Coins;
    return {{"Type", price.Gems > 0 ? 20 : 10}, {"Value", std::max(price.Before, charged)}, {"Offer", charged}};
}

json::object CharacterSkin(const Economy& economy, const Skin& skin, const Player& owner, const std::string& language)
{
    return {
        {"Id", IdOf("skin", std::to_string(skin.Number)).ToString()},
        {"Name", skin.Name.In(language)},
        {"Rarity", economy.SkinRarities.at(skin.Rarity).Code},
        {"Number", skin.Number},
        {"Owned", Contains(owner.Skins, skin.Number)},
    };
}

json::object Spin(const Economy& economy, const std::string& name)
{
    json::array categories;
    for (const auto& [kind, type] : {std::pair("Skin", 3), {"Coins", 1}, {"Gems", 2}, {"Cards", 4}}) {
        std::vector<SpinField> fields = economy.Spins.at(name);
        std::erase_if(fields, [wanted = kind](const SpinField& field) { return field.Kind != wanted; });
        int percent = 0;
        for (const SpinField& field : fields)
            percent += field.Percent;
        if (percent == 0)
            continue;
        const json::array items = ArrayOf(fields, [&](const SpinField& field) {
            const double share = std::round(1000.0 * field.Percent / percent) / 10;
            return json::object{{"HitRate", share}, {"ItemType", ItemType(economy, field)}, {"Quantity", field.Amount}};
        });
        categories.push_back(json::object{{"PrizeCategoryType", type}, {"HitRate", percent}, {"Items", items}});
    }
    return {{"Id", IdOf("spin", name).ToString()}, {"PrizeCategories", categories}};
}

// The game marks the shop as long as the free spin is on, but asks only when it starts: on is what falls due while it runs.
json::object TimedReward(const World& world, const Player& player)
{
    constexpr TimeSpan LongestSitting = TimeSpan::FromHours(2);
    const DateTime now = world.Now();
    const bool due = player.NextFreeSpin <= now;
    const int total = world.Economy.Daily.AdvertSpins;
    return {
        {"Remaining", (due ? TimeSpan() : player.NextFreeSpin - now).ToString()},
        {"AvailableDate", std::max(player.NextFreeSpin, DateTime::UnixEpoch()).ToString()},
        {"FreeSpinEnabled", player.NextFreeSpin <= now + LongestSitting},
        {"TotalRewards", total},
        {"AvailableRewards", due ? total : std::max(total - player.AdvertSpinsUsed, 0)},
    };
}

json::object PlayerBasic(const World& world, const Player& player)
{
    return {
        {"Id", player.Id.ToString()},
        {"Profile",
            {{"FirstRename", player.FirstRename}, {"Username", player.Name}, {"AvatarUrl", world.AvatarUrl(player.Avatar)}}},
        {"Custom", {{"CharacterSkin", player.Skin}, {"CharacterSkinColor", player.Colour}}},
        {"Level", Level(world.Economy, player)},
    };
}

json::object Level(const Economy& economy, const Player& player)
{
    const int level = std::clamp(player.Level, 1, static_cast<int>(economy.Road.size()));
    return {{"LevelNumber", level}, {"XpRequiredToNextLevel", economy.Road[level - 1].Xp}, {"CurrentLevelXp", player.Xp}};
}

json::object Counters(const Statistics& stats)
{
    return {
        {"TotalMatches", stats.Matches},
        {"TotalWins", stats.Wins},
        {"TotalDaysPlayed", stats.DaysPlayed},
        {"TotalRounds", stats.Rounds},
        {"TotalFinalRounds", stats.FinalRounds},
        {"BronzeMedals", stats.Medals.at("Bronze")},
        {"SilverMedals", stats.Medals.at("Silver")},
        {"GoldMedals", stats.Medals.at("Gold")},
    };
}

int Power(const Economy& economy, const Player& player)
{
    int levels = 0;
    for (const auto& entry : player.Abilities)
        levels += entry.second.Level;
    return levels * economy.PowerPerLevel;
}

json::value InLowerCamelCase(const json::value& value)
{
    if (value.is_array())
        return ArrayOf(value.get_array(), InLowerCamelCase);
    if (!value.is_object())
        return value;
    json::object renamed;
    for (const auto& member : value.get_object()) {
        const std::string name(member.key());
        renamed[Orbis::ToLowerAscii(name.substr(0, 1)) + name.substr(1)] = InLowerCamelCase(member.value());
    }
    return renamed;
}

json::value Localised(const World& world, const json::value& value, const std::string& language)
{
    constexpr std::string_view pages = "~/pages/";
    if (value.is_string() && value.get_string().starts_with(pages))
        return json::value(PageUrl(world, value.get_string().subview(pages.size()), language));
    if (value.is_array())
        return ArrayOf(value.get_array(), [&](const json::value& item) { return Localised(world, item, language); });
    if (!value.is_object())
        return value;
    const json::object& members = value.get_object();
    if (members.contains("en"))
        return members.at(members.contains(language) ? language : "en");
    json::object localised;
    for (const auto& member : members)
        localised[member.key()] = Localised(world, member.value(), language);
    return localised;
}

std::string PageUrl(const World& world, std::string_view name, const std::string& language)
{
    return fmt::format("{}/pages/{}?lang={}", world.BaseUrl, name, language);
}

} // namespace Kwex::Backend::Wire
