#include "backend/switches/Switchboard.h"

#include "backend/Server.h"
#include "backend/world/Grant.h"
#include "backend/world/Match.h"
#include "engine/base/Errors.h"
#include "engine/base/Random.h"
#include "engine/base/Text.h"

#include <fmt/format.h>

namespace Kwex::Backend {

namespace {

using Orbis::ArgumentError;
using Realtime::HubFrame;

/// A switch at work.
struct Turn {
    Backend::Server& Server;
    Backend::Command Command;
    std::string Answer;
};

struct Switch {
    std::string_view Name;
    std::string_view Arguments;
    std::string_view Meaning;
    void (*Run)(Turn&);
};

Player& Who(Turn& turn)
{
    const std::string who = turn.Command.Word("a player");
    Player* found = nullptr;
    for (Player& player : turn.Server.World.Players()) {
        const bool isNewest = who == "last" && !player.Simulated && (!found || player.Created > found->Created);
        if (isNewest || player.Id.ToString() == who || player.FriendCode == who || player.Name == who)
            found = &player;
    }
    if (!found)
        throw ArgumentError(fmt::format("There is no player \"{}\"; \"players\" lists them.", who));
    return *found;
}

Player& WhichCompanion(Turn& turn)
{
    Player& player = Who(turn);
    if (!player.Simulated)
        throw ArgumentError(fmt::format("{} is no companion.", player.Name));
    return player;
}

std::vector<Hub::Connection> WhoseConnections(Turn& turn)
{
    const Hub& hub = turn.Server.Hub;
    return turn.Command.IsDone() || turn.Command.Take("all") ? hub.Connections() : hub.ConnectionsOf(Who(turn).Id);
}

void ListPlayers(Turn& turn)
{
    for (const Player& player : turn.Server.World.Players()) {
        if (!player.Simulated)
            turn.Answer += fmt::format("{} {} {}\n", player.Id.ToString(), player.FriendCode, player.Name);
    }
}

void ShowPlayer(Turn& turn)
{
    json::object player = ToJson(Who(turn)).as_object();
    player.erase("Token");
    player.erase("Device");
    const json::value shown = turn.Command.IsDone() ? player : player[turn.Command.Word("a member")];
    turn.Answer = shown.is_string() ? std::string(shown.get_string()) : json::serialize(shown);
}

void SetPlayer(Turn& turn)
{
    Player& player = Who(turn);
    Player changed = player;
    Reader::FromText(turn.Command.Remainder(), changed);
    changed.Id = player.Id;
    player = changed;
    turn.Server.World.Changed(player, "debug");
}

void Give(Turn& turn)
{
    Player& player = Who(turn);
    Prize prize;
    Reader::FromText(turn.Command.Remainder(), prize);
    turn.Server.World.Economy.Check(prize);
    turn.Answer = json::serialize(Grant(turn.Server.World, player, "debug").Add(prize).ToGameContent());
}

void Forget(Turn& turn)
{
    const Player& player = Who(turn);
    if (player.Simulated)
        throw ArgumentError("Companions stand in people.json.");
    turn.Server.World.Erase(player.Id);
}

void PlayMatch(Turn& turn)
{
    Server& server = turn.Server;
    Player& player = Who(turn);
    const int place = std::max(turn.Command.Number("a place"), 1);
    const Party* const party = server.Parties.Find(player.Id);
    const Mode& mode = party ? *FindBy(server.Content.Playlist.Modes, &Mode::Name, party->Mode) : server.Content.DefaultMode();
    const SettledMatch match = SettleMatch(server.World, player, mode, place);
    server.Hub.Push(player.Id, "RoundResult", match.LastRound);
    // The player first: the game stores the result's records, and takes for seen what a later push repeats.
    server.Pushes.PushChanges(player, "match");
    server.Hub.Push(player.Id, "PlayerMatchResult", match.Result);
    server.Parties.Regroup(player.Id);
    turn.Answer = json::serialize(match.Result);
}

void PassTime(Turn& turn)
{
    const auto span = TimeSpan::Parse(turn.Command.Word("a time span"));
    if (!span)
        throw ArgumentError("A time span looks like 1.12:00:00.");
    turn.Server.World.TimeAhead = turn.Server.World.TimeAhead + *span;
    turn.Answer = turn.Server.World.Now().ToString();
}

void Push(Turn& turn, int times)
{
    const auto connections = WhoseConnections(turn);
    const std::string name = turn.Command.Word("a message's name");
    const json::value message = turn.Command.IsDone() ? json::object() : json::parse(turn.Command.Remainder());
    for (const Hub::Connection& connection : connections) {
        for (int sent = 0; sent < times; ++sent)
            turn.Server.Hub.Push(*connection, name, message);
    }
}

void SendRaw(Turn& turn)
{
    const auto connections = WhoseConnections(turn);
    const std::string text = Orbis::ReplaceAll(turn.Command.Remainder(), "|", std::string(1, Realtime::HubFrameEnd));
    for (const Hub::Connection& connection : connections)
        turn.Server.Hub.Send(*connection, text);
}

void Drop(Turn& turn)
{
    for (const Hub::Connection& connection : WhoseConnections(turn)) {
        if (const auto socket = connection->Socket.lock())
            socket->Abort();
    }
}

void CloseWith(Turn& turn, const HubFrame& frame)
{
    for (const Hub::Connection& connection : WhoseConnections(turn))
        turn.Server.Hub.Close(*connection, frame);
}

void SetOrder(Turn& turn)
{
    const std::map<std::string, PushOrder> orders{
        {"before", PushOrder::Before}, {"after", PushOrder::After}, {"mixed", PushOrder::Mixed}};
    const auto order = orders.find(turn.Command.Word("an order"));
    if (order == orders.end())
        throw ArgumentError("The order is before, after or mixed.");
    turn.Server.Order = order->second;
}

void Clear(Turn& turn)
{
    turn.Server.Faults.Clear();
    turn.Server.Hub.Switched = {};
    turn.Server.Order = PushOrder::Mixed;
}

void CompanionInvites(Turn& turn)
{
    const Player& companion = WhichCompanion(turn);
    turn.Server.Social.InviteFrom(companion, Who(turn).Id);
}

void SetCompanionOnline(Turn& turn)
{
    const Player& companion = WhichCompanion(turn);
    turn.Server.Social.SetOnline(companion, turn.Command.Flag());
}

Milliseconds Duration(Turn& turn)
{
    return Milliseconds(turn.Command.Number("milliseconds"));
}

constexpr Switch Switches[] = {
    {"fault", "CALL KIND [times N | each N]", "spoil answers; see below",
        [](Turn& turn) { turn.Server.Faults.Add(turn.Command); }},
    {"clear", "", "all faults and hub switches off", Clear},
    {"calls", "NAME", "how often a call or hub method came",
        [](Turn& turn) { turn.Answer = std::to_string(turn.Server.Traffic.Count(turn.Command.Word("a call"))); }},
    {"requests", "NAME", "the fields of its latest requests",
        [](Turn& turn) { turn.Answer = json::serialize(turn.Server.Traffic.Latest(turn.Command.Word("a call"))); }},
    {"players", "", "id, friend code and name of each", ListPlayers},
    {"player", "WHO [MEMBER]", "the stored player", ShowPlayer},
    {"set", "WHO JSON", "change stored members: {\"Coins\":5}", SetPlayer},
    {"give", "WHO JSON", "a prize as in economy.json: {\"Card\":\"Tornado\",\"Cards\":9}", Give},
    {"forget", "WHO", "erase the account", Forget},
    {"match", "WHO PLACE", "book a match and push its round and match result", PlayMatch},
    {"kick", "WHO", "out of the party", [](Turn& turn) { turn.Server.Parties.Kick(Who(turn).Id); }},
    {"time", "[d.]hh:mm:ss", "move the backend's clock on", PassTime},
    {"seed", "N", "make spins and drops repeatable", [](Turn& turn) { Orbis::Random::Restart(turn.Command.Number("a seed")); }},
    {"push", "WHO|all MESSAGE [JSON]", "any hub message, such as FrontUpdateRequest", [](Turn& turn) { Push(turn, 1); }},
    {"flood", "N WHO|all MESSAGE [JSON]", "the same, N times", [](Turn& turn) { Push(turn, turn.Command.Number("how often")); }},
    {"hub-raw", "WHO|all TEXT", "any text; | stands for a frame's end", SendRaw},
    {"hub-count", "[WHO]", "how many connections",
        [](Turn& turn) { turn.Answer = std::to_string(WhoseConnections(turn).size()); }},
    {"hub-drop", "[WHO]", "pull the cable", Drop},
    {"hub-close", "[WHO]", "close in good order, reconnecting allowed",
        [](Turn& turn) { CloseWith(turn, HubFrame::Close({}, true)); }},
    {"elsewhere", "[WHO]", "logged in elsewhere: close for good",
        [](Turn& turn) { CloseWith(turn, HubFrame::Close("The player logged in on another device.")); }},
    {"hub-refuse", "[N]", "refuse the next N starts, or all",
        [](Turn& turn) { turn.Server.Hub.Switched.Refusals = turn.Command.IsDone() ? -1 : turn.Command.Number("how often"); }},
    {"hub-delay", "MS", "hold every push back", [](Turn& turn) { turn.Server.Hub.Switched.Delay = Duration(turn); }},
    {"hub-double", "on|off", "every push twice", [](Turn& turn) { turn.Server.Hub.Switched.Double = turn.Command.Flag(); }},
    {"hub-mute", "on|off", "no pushes", [](Turn& turn) { turn.Server.Hub.Switched.Mute = turn.Command.Flag(); }},
    {"hub-freeze", "on|off", "no frames at all", [](Turn& turn) { turn.Server.Hub.Switched.Frozen = turn.Command.Flag(); }},
    {"hub-order", "before|after|mixed", "a player push against its call's answer", SetOrder},
    {"hub-grace", "MS", "how long a party keeps who is offline", [](Turn& turn) { turn.Server.Social.Grace = Duration(turn); }},
    {"friend-pace", "MS", "how long companions take", [](Turn& turn) { turn.Server.Social.Pace = Duration(turn); }},
    {"friend-online", "COMPANION on|off", "come or go", SetCompanionOnline},
    {"friend-invites", "COMPANION WHO", "ask a friend into the companion's party", CompanionInvites},
    {"stop", "", "end the backend",
        [](Turn& turn) { turn.Server.Loop.After(Milliseconds(20), [&loop = turn.Server.Loop] { loop.Stop(); }); }},
    {"help", "", "this list", [](Turn& turn) { turn.Answer = DescribeSwitches(); }},
};

constexpr std::string_view Legend = R"(
WHO is an id, a friend code, a name, or "last" for the newest account.
CALL is a call (player/login), another path (generate_204, front/negotiate, pictures/avatar-lia.png), or a beginning with *
(api/* for all calls, * for everything). A fault holds for good, N times in all, or N times for each call. KIND is one of:
  status N   http N   drop   silent                  the call isn't carried out
  empty   corrupt   cut   late MS   drip MS          it is, but its answer suffers
  missing Record.Token   member Msg "Hello"          a member is taken out, or set to a JSON value without spaces
  encoding plain|gzip|crypto|both                    may strike along with any other
)";

} // namespace

std::string RunSwitch(Server& server, const std::string& line)
{
    Turn turn{server, Command(line), {}};
    const std::string name = turn.Command.Word("a switch");
    const Switch* const found = FindBy(Switches, &Switch::Name, name);
    if (!found)
        throw ArgumentError(fmt::format("There is no switch \"{}\"; \"help\" lists them.", name));
    found->Run(turn);
    server.Commit();
    return turn.Answer;
}

std::string DescribeSwitches()
{
    std::string text;
    for (const Switch& each : Switches)
        text += fmt::format("  {:<38}{}\n", fmt::format("{} {}", each.Name, each.Arguments), each.Meaning);
    return text + std::string(Legend);
}

} // namespace Kwex::Backend
