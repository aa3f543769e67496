#include "backend/api/Api.h"
#include "backend/world/Grant.h"
#include "backend/world/Wire.h"

namespace Kwex::Backend {

namespace {

json::object LevelReward(const Economy& economy, const Prize& prize)
{
    return {
        {"Coins", prize.Coins},
        {"Gems", prize.Gems},
        {"Spin", prize.Spin.empty() ? json::value() : json::value(Wire::Spin(economy, prize.Spin))},
        {"SkinNumber", prize.Skin},
        {"FeatureInternalName", prize.Feature},
        {"CloudDrop", !prize.CloudDrop.empty()},
        {"DropRarity", prize.CloudDrop.empty() ? "Unknown" : prize.CloudDrop},
        {"CardsAmount", prize.Cards},
        {"AbilityCard", prize.Card.empty() ? "Unknown" : prize.Card},
    };
}

json::value ListRoad(Call& call, Player&)
{
    int number = 0;
    const json::array levels = ArrayOf(call.Economy.Road, [&](const RoadLevel& level) {
        return json::object{{"Number", ++number}, {"XpToLevelUp", level.Xp}, {"Reward", LevelReward(call.Economy, level.Reward)}};
    });
    return json::object{{"Levels", levels}};
}

json::value RedeemRoad(Call& call, Player& player)
{
    const auto pending = std::ranges::find(player.PendingRewards, call.Fields.Number("level"));
    if (pending == player.PendingRewards.end())
        throw Refusal("The player has no reward waiting at this level.");
    Grant grant(call.World, player, "lumo_road", call.Language);
    grant.Add(call.Economy.Road.at(*pending - 1).Reward).OfferMultiplying(Placement::MultiplyRoad);
    if (*pending == std::ssize(call.Economy.Road))
        player.Xp = 0;
    player.PendingRewards.erase(pending);
    return grant.ToGameContent();
}

// The free spin opens a batch of spins for adverts, which lasts until the next free one.
json::value RedeemDailySpin(Call& call, Player& player)
{
    const DailySpin& daily = call.Economy.Daily;
    if (call.Fields.Text("name") != Placement::DailySpin)
        throw Refusal("There is no such timed reward.");
    if (player.NextFreeSpin <= call.World.Now()) {
        player.NextFreeSpin = call.World.Now() + daily.Cooldown;
        player.AdvertSpinsUsed = 0;
    } else if (player.AdvertSpinsUsed < daily.AdvertSpins) {
        ++player.AdvertSpinsUsed;
    } else {
        throw Refusal("No spin is left.");
    }
    Grant grant(call.World, player, "daily_spin", call.Language);
    grant.Add({.Spin = daily.Spin}).OfferMultiplying(Placement::MultiplySpin);
    return {
        {"Prize", json::object{{"GameContent", grant.ToGameContent()}}},
        {"ShopDailySpin", Wire::TimedReward(call.World, player)},
    };
}

json::value RedeemMultiplied(Call& call, Player& player)
{
    const auto extra = player.Multipliable.extract(call.Fields.Text("name"));
    if (!extra)
        throw Refusal("There is no reward to multiply.");
    return json::object{{"GameContent", Grant(call.World, player, extra.key()).Add(extra.mapped()).ToGameContent()}};
}

json::value RedeemCloudDropBonus(Call& call, Player& player)
{
    Bonus* const bonus = FindBy(player.Bonuses, &Bonus::Signature, call.Fields.Id("signature"));
    if (!bonus)
        throw Refusal("There is no such bonus.");
    if (bonus->Collected)
        return {{"Status", "AlreadyCollected"}, {"ConvertedCoins", 0}};
    if (call.Fields.Flag("spendGems") && !player.Pay({.Gems = bonus->Gems}))
        return {{"Status", "NotEnoughGems"}, {"ConvertedCoins", 0}};
    bonus->Collected = true;
    return {
        {"Status", "Success"}, {"ConvertedCoins", Grant(call.World, player, "cloud_drop").Add(bonus->Gives).ConvertedCoins()}};
}

json::value RedeemBonusProgress(Call& call, Player& player)
{
    if (!std::exchange(player.MayTakeBonusProgress, false))
        throw Refusal("There is one bonus milestone for each match.");
    Grant grant(call.World, player, "medal_bar");
    grant.AdvanceMedalBar(1);
    return json::object{{"CloudDropResult", grant.CloudDrops().empty() ? json::value() : grant.CloudDrops().front()}};
}

} // namespace

void AddRewardCalls(Api& api)
{
    api.Add("level/list", ListRoad);
    api.Add("level/redeem", RedeemRoad);
    api.Add("timedreward/redeem", RedeemDailySpin);
    api.Add("reward/redeem", RedeemMultiplied);
    api.Add("reward/redeemclouddropbonus", RedeemCloudDropBonus);
    api.Add("reward/redeembonusprogress", RedeemBonusProgress);
}

} // namespace Kwex::Backend
