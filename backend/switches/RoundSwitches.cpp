#include "backend/Server.h"
#include "backend/switches/Switch.h"
#include "backend/world/Wire.h"
#include "engine/base/Errors.h"
#include "engine/base/Text.h"

#include <fmt/format.h>

namespace Kwex::Backend {

namespace {

using Orbis::ArgumentError;

MatchSwitches& Switched(Turn& turn)
{
    return turn.Server.Matches.Switched;
}

TimeSpan Span(Turn& turn)
{
    return TimeSpan::FromMilliseconds(turn.Command.Number("milliseconds"));
}

int NumberWithin(Turn& turn, std::string_view meaning, int lowest, int highest)
{
    const int number = turn.Command.Number(meaning);
    if (number < lowest || number > highest)
        throw ArgumentError(fmt::format("Expected {} from {} to {}, found {}.", meaning, lowest, highest, number));
    return number;
}

const MiniGame& WhichGame(Turn& turn)
{
    return turn.Server.Content.Playlist.GameNamed(turn.Command.Word("a game"));
}

std::optional<Guid> WhoOrAll(Turn& turn)
{
    return turn.Command.IsDone() || turn.Command.Take("all") ? std::nullopt : std::optional(Who(turn).Id);
}

RoundPort& RoundOf(Turn& turn, const Player& player)
{
    RoundPort* const port = turn.Server.Matches.RoundOf(player.Id);
    if (!port)
        throw ArgumentError(fmt::format("{} is in no round.", player.Name));
    return *port;
}

/// A match in which the player took the same place in every round, with the companions as rivals.
void InventMatch(Turn& turn)
{
    Server& server = turn.Server;
    Player& player = Who(turn);
    const int place = std::max(turn.Command.Number("a place"), 1);
    const Party* const party = server.Parties.Find(player.Id);
    if (server.Parties.IsInMatch(player.Id))
        throw ArgumentError(fmt::format("{} is in a real match; round-end hurries it.", player.Name));
    const Mode& mode = party ? server.Content.ModeNamed(party->Mode) : server.Content.DefaultMode();
    const Playlist& playlist = server.Content.Playlist;

    server.World.CatchUp(player);
    Records bests = BestsOf(player.Stats, playlist);
    MatchOutcome outcome{.Won = true};
    int played = 0;
    while (outcome.Won && played < std::ssize(mode.Rounds)) {
        const ModeRound& round = mode.Rounds[played++];
        const MiniGame& game = playlist.GameNamed(round.Games.at(player.Stats.Matches % round.Games.size()));
        const int result = game.Kind == GameKind::Race ? 45'000 + place * 1750 : (game.IsTimed() ? 90'000 : 120) / place;
        outcome.Won = place <= round.Qualify;
        outcome.Rounds.push_back(
            {&game, outcome.Won, place, playlist.MedalFor(mode, played, place), result, EnterRecord(bests, game, result)});
    }
    outcome.ReachedFinal = played == std::ssize(mode.Rounds);

    const auto line = [&](const Player& each, bool qualified) {
        return RankedPlayer{each.Id, each.Name, Wire::Power(server.World.Economy, each), each.Skin, each.Colour, qualified};
    };
    std::vector<RankedPlayer> field;
    for (const Player& rival : server.World.Players()) {
        const auto rank = std::ssize(field) + (std::ssize(field) + 1 < place ? 1 : 2);
        if (rival.Simulated)
            field.push_back(line(rival, rank <= mode.Rounds[played - 1].Qualify));
    }
    field.insert(field.begin() + std::min<std::ptrdiff_t>(place - 1, std::ssize(field)), line(player, outcome.Won));

    server.Hub.PushForSure(player.Id, "RoundResult", DescribeRoundResult(played, outcome.ReachedFinal, field));
    turn.Answer = json::serialize(server.Matches.Settle(player, mode, outcome));
    server.Parties.ComeHome({player.Id});
}

void OrderRound(Turn& turn)
{
    const Player& player = Who(turn);
    if (player.Simulated)
        throw ArgumentError("A companion can't play alone.");
    const MiniGame& game = WhichGame(turn);
    RoundOrder order{&game, game.Players};
    while (!turn.Command.IsDone()) {
        if (turn.Command.Take("seed"))
            order.Seed = turn.Command.Number("a seed");
        else if (turn.Command.Take("players"))
            order.Players = NumberWithin(turn, "a number of players", 2, MostPlayers);
        else if (turn.Command.Take("places"))
            order.Places = NumberWithin(turn, "a number of places", 1, MostPlaces);
        else if (turn.Command.Take("people"))
            order.People = NumberWithin(turn, "a number of people", 1, MostPlayers);
        else if (turn.Command.Take("stepped"))
            order.IsStepped = true;
        else
            throw ArgumentError("A round takes seed, players, places, people and stepped.");
    }
    if (order.Places >= order.Players || order.People > order.Players)
        throw ArgumentError("A round needs more players than places, and no fewer than people.");
    if (order.Places == 0)
        order.Places = game.Places;
    turn.Server.Matchmaker.Order(player.Id, order);
}

void StepRound(Turn& turn)
{
    const Player& player = Who(turn);
    const std::shared_ptr<RoundPort> port = RoundOf(turn, player).shared_from_this();
    const Round& round = port->Server.Round;
    if (!port->IsStepped() && !round.HasEnded())
        throw ArgumentError("This round's clock runs by itself.");
    port->Step(turn.Command.IsDone() ? 1 : turn.Command.Number("a number of ticks"));
    turn.Answer = fmt::format("{} {} {}", static_cast<int>(round.State()), ToMilliseconds(round.ServerTime()).count(),
        port->Server.FindClient(player.Id)->SnapshotsOut);
}

void SetGames(Turn& turn)
{
    std::deque<const MiniGame*> games;
    while (!turn.Command.IsDone())
        games.push_back(&WhichGame(turn));
    Switched(turn).Games = games;
}

void EndRounds(Turn& turn)
{
    const std::optional<Guid> player = WhoOrAll(turn);
    if (player)
        return RoundOf(turn, *turn.Server.World.Find(*player)).Server.Round.Finish();
    for (const Matches::Running& running : turn.Server.Matches.All())
        running.Port->Server.Round.Finish();
}

template <bool Qualifies>
void GiveVerdict(Turn& turn)
{
    std::string name = Command(turn.Command).Remainder();
    if (name == "last" || turn.Server.World.FindWith(&Player::FriendCode, name))
        name = Who(turn).Id.ToString();
    for (const Matches::Running& running : turn.Server.Matches.All()) {
        Round& round = running.Port->Server.Round;
        for (RoundPlayer& player : round.Players()) {
            if (!player.IsRunning() || (player.Who.Name != name && player.Who.Id.ToString() != name))
                continue;
            Qualifies ? round.Qualify(player) : round.Eliminate(player);
            return round.Judge();
        }
    }
    throw ArgumentError(fmt::format("Nobody named \"{}\" is waiting for a verdict; \"rounds\" lists who plays.", name));
}

void MoveBots(Turn& turn)
{
    const Player& player = Who(turn);
    RoundServer& server = RoundOf(turn, player).Server;
    server.Hosts.MoveAllTo(*server.FindClient(player.Id));
}

const char* NameStandingOf(const RoundPlayer& player)
{
    if (player.HasLeft)
        return "Left";
    if (player.Outcome)
        return player.Outcome->Qualified ? "Qualified" : "Eliminated";
    return player.OnlyWatches ? "Watching" : "Running";
}

json::object DescribeRound(const Matches::Running& running)
{
    RoundServer& server = running.Port->Server;
    const Round& round = server.Round;
    const auto describe = [&](const RoundPlayer& player) {
        json::object line{{"Name", player.Who.Name}, {"Id", player.Who.Id.ToString()}, {"Entity", player.Entity},
            {"Index", player.Index}, {"Bot", player.Who.IsBot}, {"Standing", NameStandingOf(player)},
            {"Place", player.Outcome ? player.Outcome->Place : 0}, {"Points", player.Points}};
        if (player.Outcome && player.Outcome->Result)
            line["Result"] = *player.Outcome->Result;
        if (const RoundClient* const client = server.FindClient(player.Who.Id)) {
            line["Joined"] = client->IsWelcomed();
        } else {
            const RoundClient* const host = server.Hosts.HostOf(player.Entity);
            line["Dumbness"] = player.Who.Dumbness;
            line["Host"] = host ? json::value(host->Player->Who.Name) : nullptr;
        }
        return line;
    };
    return {
        {"Mode", round.Setup.Mode.Name},
        {"Round", round.Setup.Number},
        {"Game", round.Setup.Game.Name},
        {"Port", running.Port->Number()},
        {"State", static_cast<int>(round.State())},
        {"ServerTime", ToMilliseconds(round.ServerTime()).count()},
        {"Places", round.Setup.Places},
        {"Final", round.Setup.IsFinal},
        {"Players", ArrayOf(round.Players(), describe)},
    };
}

void SpoilNetwork(Turn& turn)
{
    const std::optional<Guid> player = WhoOrAll(turn);
    NetworkFault wanted;
    while (!turn.Command.IsDone()) {
        if (turn.Command.Take("loss"))
            wanted.LossPercent = NumberWithin(turn, "a percentage", 0, 100);
        else if (turn.Command.Take("doubles"))
            wanted.DoublesPercent = NumberWithin(turn, "a percentage", 0, 100);
        else if (turn.Command.Take("delay"))
            wanted.Delay = Milliseconds(NumberWithin(turn, "milliseconds", 0, 60'000));
        else if (turn.Command.Take("jitter"))
            wanted.Jitter = Milliseconds(NumberWithin(turn, "milliseconds", 0, 60'000));
        else if (turn.Command.Take("seed"))
            wanted.Dice = Dice(turn.Command.Number("a seed"));
        else
            throw ArgumentError("The network takes loss, delay, jitter, doubles and seed.");
    }
    turn.Server.Matches.Faults.Set(player, [&](NetworkFault& fault) {
        wanted.IsSilent = fault.IsSilent;
        wanted.IsDenied = fault.IsDenied;
        fault = wanted;
    });
}

template <bool NetworkFault::* Flag>
void SetNetworkFlag(Turn& turn)
{
    const std::optional<Guid> player = WhoOrAll(turn);
    const bool isOn = turn.Command.IsDone() || turn.Command.Flag();
    turn.Server.Matches.Faults.Set(player, [isOn](NetworkFault& fault) { fault.*Flag = isOn; });
}

void ForEachJoined(Turn& turn, const std::optional<Guid>& player, const std::function<void(RoundPort&, RoundClient&)>& act)
{
    for (const Matches::Running& running : turn.Server.Matches.All()) {
        for (RoundClient& client : running.Port->Server.Clients) {
            if (client.Address && (!player || client.Player->Who.Id == *player))
                act(*running.Port, client);
        }
    }
}

void ForgetJoins(Turn& turn)
{
    ForEachJoined(turn, WhoOrAll(turn), [](RoundPort& port, RoundClient& client) { port.Server.Forget(client); });
}

void SendDatagram(Turn& turn)
{
    const std::optional<Guid> player = WhoOrAll(turn);
    const std::string digits = Orbis::ReplaceAll(turn.Command.Remainder(), " ", "");
    Payload bytes(digits.size() / 2);
    for (std::size_t place = 0; place < digits.size(); place += 2) {
        const char* const pair = digits.data() + place;
        if (digits.size() % 2 != 0 || std::from_chars(pair, pair + 2, bytes[place / 2], 16).ptr != pair + 2)
            throw ArgumentError("Expected pairs of hexadecimal digits.");
    }
    ForEachJoined(turn, player, [&](RoundPort& port, RoundClient& client) { port.SendRaw(*client.Address, bytes); });
}

constexpr Switch SwitchesOfRounds[] = {
    {"match", "WHO PLACE", "book a made-up match and push its round and match result", InventMatch},
    {"match-wait", "MS", "how long the matchmaker waits for more people", [](Turn& turn) { Switched(turn).Wait = Span(turn); }},
    {"round", "WHO GAME [OPTION...]", "a match that opens with it at once: seed N, players N, places N, people N, stepped",
        OrderRound},
    {"round-step", "WHO [TICKS]", "move a stepped round on; gives state, server time, number of snapshots sent", StepRound},
    {"round-games", "GAME...", "those of the next rounds, registered or not", SetGames},
    {"round-seed", "N", "the same bots, games and content each time",
        [](Turn& turn) { Switched(turn).Seed = turn.Command.Number("a seed"); }},
    {"round-field", "N", "how many begin a match, bots included",
        [](Turn& turn) { Switched(turn).Field = NumberWithin(turn, "a number of players", 2, MostPlayers); }},
    {"round-dumbness", "PERCENT", "of every bot",
        [](Turn& turn) { Switched(turn).Dumbness = NumberWithin(turn, "a percentage", 0, 100) / 100.0; }},
    {"round-intro", "MS", "the intro's length", [](Turn& turn) { Switched(turn).Intro = Span(turn); }},
    {"round-limit", "MS", "the time limit", [](Turn& turn) { Switched(turn).Limit = Span(turn); }},
    {"round-pause", "MS", "from a round's end to what follows", [](Turn& turn) { Switched(turn).Pause = Span(turn); }},
    {"round-cut", "on|off", "a race is cut short after its last human",
        [](Turn& turn) { Switched(turn).CutsRaces = turn.Command.Flag(); }},
    {"round-end", "[WHO]", "end the round now, as at its limit", EndRounds},
    {"qualify", "PLAYER", "give that verdict", GiveVerdict<true>},
    {"eliminate", "PLAYER", "give that verdict", GiveVerdict<false>},
    {"bots-to", "WHO", "make that player host every undecided bot", MoveBots},
    {"rounds", "", "the open rounds, their players and the bots' hosts",
        [](Turn& turn) { turn.Answer = json::serialize(ArrayOf(turn.Server.Matches.All(), DescribeRound)); }},
    {"udp", "WHO|all [OPTION...]", "each way: loss PERCENT, delay MS, jitter MS, doubles PERCENT, seed N", SpoilNetwork},
    {"udp-silence", "WHO|all [on|off]", "no datagram gets through", SetNetworkFlag<&NetworkFault::IsSilent>},
    {"udp-deny", "WHO|all [on|off]", "joins are denied", SetNetworkFlag<&NetworkFault::IsDenied>},
    {"udp-forget", "WHO|all", "the server forgets the join", ForgetJoins},
    {"udp-raw", "WHO|all HEX", "any bytes, as one datagram", SendDatagram},
};

} // namespace

std::span<const Switch> RoundSwitches()
{
    return SwitchesOfRounds;
}

} // namespace Kwex::Backend
