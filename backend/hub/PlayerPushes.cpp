#include "backend/hub/PlayerPushes.h"

#include "backend/world/Wire.h"

namespace Kwex::Backend {

namespace {

constexpr const char* PlayerInfo = "PlayerInfoNotification";
constexpr Milliseconds RepeatInterval = std::chrono::seconds(2);

json::object Stats(const Statistics& stats)
{
    json::object part = Wire::InLowerCamelCase(Wire::Counters(stats)).as_object();
    part["lastDayPlayed"] = stats.LastDayPlayed.ToString();
    part["bestWinStreak"] = stats.BestWinStreak;
    part["gameRecord"] = {
        {"time", ToJson(stats.Times.AllTime)},
        {"timeWeekly", ToJson(stats.Times.Weekly)},
        {"score", ToJson(stats.Scores.AllTime)},
        {"scoreWeekly", ToJson(stats.Scores.Weekly)},
    };
    return part;
}

json::object Slot(const Economy& economy, int number, const std::string& name, bool locked)
{
    const Ability* const ability = FindBy(economy.Abilities, &Ability::Name, name);
    return {
        {"equippedName", ability ? name : "Unknown"},
        {"equippedId", ability ? ability - economy.Abilities.data() + 1 : 0},
        {"number", number},
        {"locked", locked},
    };
}

json::object Abilities(const Economy& economy, const Player& player)
{
    const json::array list = ArrayOf(economy.Abilities, [&](const Ability& ability) {
        const std::vector<LevelUp>& levels = economy.LevelsOf(ability.Name);
        const OwnedAbility owned = player.Owned(ability.Name);
        const bool atLastLevel = owned.Level >= std::ssize(levels);
        return json::object{
            {"abilityCard", ability.Name},
            {"level", owned.Level},
            {"currentLevelCards", atLastLevel ? 0 : owned.Cards},
            // Above what is held at the last level too, or the game would offer one more upgrade.
            {"cardsRequiredToNextLevel", (atLastLevel ? levels.back() : levels.at(owned.Level)).Cards},
            {"maxLevel", atLastLevel},
        };
    });
    const json::array slots{
        Slot(economy, 1, player.FirstSlot, false), Slot(economy, 2, player.SecondSlot, !player.SecondSlotOpen)};
    return {{"abilityList", list}, {"slots", slots}};
}

json::object AllParts(const World& world, const Player& player)
{
    json::object parts = Wire::InLowerCamelCase(Wire::PlayerBasic(world, player)).as_object();
    parts.erase("id");
    parts["profile"].as_object()["friendCode"] = player.FriendCode;
    parts["level"].as_object()["pendingRewards"] = ToJson(player.PendingRewards);
    parts["bank"] = {{"coins", player.Coins}, {"gems", player.Gems}};
    parts["stats"] = Stats(player.Stats);
    parts["power"] = json::object{{"value", Wire::Power(world.Economy, player)}};
    parts["feature"] = json::object{{"unlocked", ToJson(player.Features)}};
    parts["friendship"]
        = {{"friends", ToJson(world.Present(player.Friends))}, {"invites", ToJson(world.Present(player.Invites))}};
    parts["abilities"] = Abilities(world.Economy, player);
    parts["progress"].emplace_object()["dailyMedalBar"].emplace_object()["milestone"] = player.Milestone;
    return parts;
}

json::object WithSource(json::object parts, const json::value& source)
{
    for (const char* const name : {"bank", "level", "abilities"}) {
        if (json::value* const part = parts.if_contains(name))
            part->as_object()["lastSourceReward"] = source;
    }
    return parts;
}

} // namespace

PlayerPushes::PlayerPushes(EventLoop& loop, Backend::World& world, Backend::Hub& hub) : Loop(loop), World(world), Hub(hub) {}

void PlayerPushes::Welcome(const Hub::Connection& connection)
{
    const Player* const player = World.Find(connection->PlayerId);
    if (!player)
        return;
    connection->KnownInfo = AllParts(World, *player);
    Introduce(*connection);
    RepeatUntilHeard(connection);
}

void PlayerPushes::PushChanges(const Player& player, const std::string& source)
{
    const json::object parts = AllParts(World, player);
    for (const Hub::Connection& connection : Hub.ConnectionsOf(player.Id)) {
        json::object changed;
        for (const auto& part : parts) {
            if (part.key() == "bank" || connection->KnownInfo[part.key()] != part.value())
                changed[part.key()] = part.value();
        }
        connection->KnownInfo = parts;
        Hub.Push(*connection, PlayerInfo, WithSource(changed, json::value(source)));
    }
}

// The statistics only once: seeing the same records twice makes the game take them for seen.
void PlayerPushes::Introduce(HubConnection& connection)
{
    json::object parts = connection.KnownInfo;
    if (connection.GotStatistics)
        parts.erase("stats");
    connection.GotStatistics |= Hub.Push(connection, PlayerInfo, WithSource(parts, nullptr));
}

// The booting game only counts a push that comes while it waits for one, and its first party request shows that it has got
// past that.
void PlayerPushes::RepeatUntilHeard(const std::weak_ptr<HubConnection>& weak)
{
    Loop.After(RepeatInterval, [this, weak] {
        const Hub::Connection connection = weak.lock();
        if (!connection || connection->AskedForParty)
            return;
        Introduce(*connection);
        RepeatUntilHeard(weak);
    });
}

} // namespace Kwex::Backend
