#include "backend/api/Api.h"
#include "backend/world/Grant.h"
#include "backend/world/RankingEvent.h"
#include "backend/world/Wire.h"

namespace Kwex::Backend {

namespace {

json::array CodesAndNames(const json::value& names)
{
    return ArrayOf(names.as_object(),
        [](const json::key_value_pair& entry) { return json::object{{"Code", entry.key()}, {"Name", entry.value()}}; });
}

json::value Countries(Call& call)
{
    const json::value names = Wire::Localised(call.World, call.World.Content.Locales.at("Countries"), call.Language);
    return json::object{{"Countries", CodesAndNames(names)}};
}

json::value Languages(Call& call)
{
    return json::object{{"Languages", CodesAndNames(call.World.Content.Locales.at("Languages"))}};
}

json::object RankingConfig(Call& call)
{
    const RankingRules& rules = call.Economy.Ranking;
    const RankingEvent event(call.World, call.World.Now());
    const json::array medals = ArrayOf(std::array{"Bronze", "Silver", "Gold"},
        [&](const char* medal) { return json::object{{"MedalType", medal}, {"Points", rules.MedalPoints.at(medal)}}; });
    int position = 0;
    const json::array rewards = ArrayOf(rules.Prizes, [&](const Prize& prize) {
        return json::object{
            {"Coins", prize.Coins},
            {"Gems", prize.Gems},
            {"Position", ++position},
            {"Spin", (prize.Spin.empty() ? Guid() : IdOf("spin", prize.Spin)).ToString()},
            {"SpinInternalName", prize.Spin.empty() ? "None" : prize.Spin},
        };
    });
    return {
        {"Enabled", true},
        {"Identifier", event.Identifier()},
        {"Start", event.Start.ToString()},
        {"Join", Wire::Cost(event.EntryPrice())},
        {"JoinLimit", event.JoinLimit().ToString()},
        {"End", event.End.ToString()},
        {"MedalPoints", medals},
        {"RankingReward", json::object{{"Rewards", rewards}}},
        {"EventName", event.Theme().Name.In(call.Language)},
        {"MaxPlayers", event.MaxPlayers()},
    };
}

json::object DailyMedalBar(Call& call)
{
    const MedalBar& bar = call.Economy.DailyMedals;
    json::array milestones;
    for (int milestone = 1; milestone <= bar.Milestones; ++milestone)
        milestones.push_back(
            json::object{{"MedalMilestone", milestone}, {"HasCloudDrop", Contains(bar.CloudDropsAt, milestone)}});
    return {{"Milestones", milestones}, {"ResetTime", (call.World.Now().Date() + OneDay).ToString()}};
}

void AddPlacements(const Economy& economy, json::object& rewarded)
{
    const auto multiplying = [&](const std::string& name) {
        return json::object{{"Name", name}, {"Enabled", true}, {"Multiplier", economy.AdvertMultiplier}};
    };
    rewarded["TimedRewardShopDailySpin"] = {
        {"Name", Placement::DailySpin},
        {"Enabled", true},
        {"Cooldown", economy.Daily.Cooldown.ToString()},
        {"Spin", Wire::Spin(economy, economy.Daily.Spin)},
        {"Coins", 0},
        {"Gems", 0},
    };
    rewarded["RewardMatchResultMultipliedPrize"] = multiplying(Placement::MultiplyMatch);
    rewarded["RewardDailySpinMultiplied"] = multiplying(Placement::MultiplySpin);
    rewarded["RewardLumoRoadMultiplied"] = multiplying(Placement::MultiplyRoad);
    rewarded["RewardCloudDrop"] = {{"Name", Placement::CloudDrop}, {"Enabled", true}};
}

// Only what isn't authored is filled in.
void CompleteNotification(std::string_view name, json::object& element)
{
    element.insert({{"Data", "{}"}, {"Enabled", true}, {"Trigger", 1}, {"Identificador", name}});
    if (!name.starts_with("Ranking"))
        return;
    for (const std::string text : {"Title", "Body"}) {
        const json::value plain = element.at(text);
        for (const char* const theme : {"Moon", "Cloud", "Doughnut", "Duck"})
            element.emplace(text + theme, plain);
    }
}

json::value Configuration(Call& call)
{
    json::object config = Wire::Localised(call.World, call.World.Content.Configuration, call.Language).as_object();
    json::object& global = config.at("Global").as_object();
    global["NameChangeCost"] = Wire::Cost(call.Economy.Rename);
    global["Friendship"] = {{"MaxFriendship", call.Economy.MaxFriends}, {"MaxInviteFriendship", call.Economy.MaxInvites}};
    AddPlacements(call.Economy, config.at("Ads").at("Rewarded").as_object());
    for (auto& entry : config.at("Notification").as_object()) {
        if (entry.value().is_object())
            CompleteNotification(entry.key(), entry.value().get_object());
    }

    // The game asks without its token, yet the daily spin is the player's own. Whoever last showed a token on this
    // connection is that player; a stranger is told of a fresh spin.
    const Player* const player = call.World.Find(call.From.PlayerId);
    config["TimedReward"] = json::object{{"ShopDailySpin", Wire::TimedReward(call.World, player ? *player : Player())}};
    config["RankingConfig"] = RankingConfig(call);
    config["DailyMedalBar"] = DailyMedalBar(call);
    return config;
}

} // namespace

void AddConfigurationCalls(Api& api)
{
    api.Add("language/list", Languages);
    api.Add("country/list", Countries);
    api.Add("config/get", Configuration);
}

} // namespace Kwex::Backend
