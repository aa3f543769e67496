#include "backend/match/RoundWriter.h"

#include "backend/match/rules/Rules.h"
#include "engine/base/Text.h"

namespace Kwex::Backend {

namespace {

constexpr std::size_t AbilitySlots = 2;
constexpr int HighestAbilityLevel = 15;
/// Twice what a player may choose; only a switch can store more.
constexpr std::size_t LongestNickname = 32;
/// What a client adds to its ping before it takes a message for late.
constexpr TimeSpan CommDelayThreshold = TimeSpan::FromMilliseconds(200);
constexpr std::size_t ClosingMarkers = 2;

void CloseEntities(FieldWriter& fields)
{
    WriteCode(fields, Marker::EndOfEntities);
    WriteCode(fields, Marker::EndOfMessage);
}

Payload CopyOf(const FieldWriter& fields)
{
    return {fields.Written().begin(), fields.Written().end()};
}

} // namespace

std::vector<Payload> RoundWriter::Welcome(const RoundPlayer& receiver)
{
    Out.Clear();
    for (const RoundPlayer* const player : PlayersFor(receiver))
        WriteIdentity(*player);
    Round.Rules().WriteLasting(Out, receiver);
    WriteCommands(Round.Destroyed(), CommandCode::Destroy);
    std::vector<Payload> payloads{JoinResponse()};
    PackInto(payloads);
    return payloads;
}

Payload RoundWriter::JoinResponse() const
{
    std::array<std::uint8_t, 7> room{};
    FieldWriter fields(room);
    WriteCode(fields, Channel::Session);
    WriteCode(fields, SessionCode::JoinResponse);
    fields.WriteByte(TicksPerSecond);
    WriteShortSpan(fields, Round.Setup.Settings.Presence);
    WriteShortSpan(fields, CommDelayThreshold);
    return CopyOf(fields);
}

std::vector<Payload> RoundWriter::Commands(std::span<const EntityId> entities, CommandCode command)
{
    Out.Clear();
    WriteCommands(entities, command);
    std::vector<Payload> payloads;
    PackInto(payloads);
    return payloads;
}

void RoundWriter::Snapshot(
    FieldWriter& datagram, std::uint16_t number, const RoundPlayer& receiver, std::span<const EntityId> bots)
{
    WriteCode(datagram, Channel::Game);
    datagram.WriteUShort(number);
    WriteCode(datagram, Marker::BeginOfPlayerSpecificData);
    datagram.WriteUShort(0); // no client looks at it
    datagram.WriteUInt(receiver.Entity);
    datagram.WriteCount(bots.size());
    for (const EntityId bot : bots)
        datagram.WriteUInt(bot);
    WriteCode(datagram, Marker::EndOfPlayerSpecificData);
    WriteCode(datagram, Marker::BeginOfEntities);

    Out.Clear();
    WriteRound(receiver);
    for (const RoundPlayer* const player : PlayersFor(receiver))
        WritePlayer(*player, receiver);
    for (const PlacedAbility& ability : Round.Abilities())
        WriteAbility(ability);
    for (const ByteView record : Out.Finish())
        datagram.WriteBytes(record);

    Out.Clear();
    Round.Rules().WriteSnapshot(Out, receiver);
    const std::span<const ByteView> own = Out.Finish();
    auto wanted = static_cast<std::size_t>(Orbis::Sum(own, [](ByteView record) { return std::ssize(record); }));
    for (const ByteView record : own) {
        if (wanted + ClosingMarkers <= datagram.RoomLeft())
            datagram.WriteBytes(record);
        wanted -= record.size();
    }
    CloseEntities(datagram);
}

// Whoever is out first watches the last one who still plays: a friend rather than a stranger, and people rather than bots.
std::vector<const RoundPlayer*> RoundWriter::PlayersFor(const RoundPlayer& receiver) const
{
    std::vector<const RoundPlayer*> players;
    for (const RoundPlayer& player : Round.Players()) {
        if (!player.HasLeft)
            players.push_back(&player);
    }
    Orbis::SortBy(players, [&](const RoundPlayer* player) {
        const Entrant& who = player->Who;
        return who.Id == receiver.Who.Id ? 0 : 2 * (who.Party == receiver.Who.Party) + !who.IsBot;
    });
    return players;
}

// Without the player's tag: with that the client makes the pawn, and only a snapshot tells whose it is.
void RoundWriter::WriteIdentity(const RoundPlayer& player)
{
    const Entrant& who = player.Who;
    Out.Begin(player.Entity);
    FieldWriter& fields = Out.Add(ComponentCode::Player);
    fields.WriteString(Orbis::Utf16Prefix(who.Name, LongestNickname));
    fields.WriteByte(player.Index);
    fields.WriteByte(static_cast<std::uint8_t>(who.Skin));
    fields.WriteByte(static_cast<std::uint8_t>(who.Colour));
    for (std::size_t slot = 0; slot < AbilitySlots; ++slot) {
        const EquippedAbility ability = slot < who.Abilities.size() ? who.Abilities[slot] : EquippedAbility{};
        fields.WriteByte(static_cast<std::uint8_t>(ability.Number << 4 | std::clamp(ability.Level, 0, HighestAbilityLevel)));
    }
    if (who.IsBot)
        Out.Add(ComponentCode::Bot)
            .WriteByte(static_cast<std::uint8_t>(std::clamp(Round.Rules().DumbnessOf(player), 0.0, 1.0) * 255));
    Round.Rules().WriteIdentity(Out, player);
}

void RoundWriter::WriteCommands(std::span<const EntityId> entities, CommandCode command)
{
    for (const EntityId entity : entities) {
        Out.Begin(entity);
        Out.AddCommand(command);
    }
}

void RoundWriter::WriteRound(const RoundPlayer& receiver)
{
    Out.Begin(Round::OwnEntity);
    WriteSpan(Out.Add(ComponentCode::ServerTime), Round.ServerTime());

    FieldWriter& state = Out.Add(ComponentCode::GameState);
    WriteCode(state, Round.State());
    WriteSpan(state, Round.TimeInState());

    FieldWriter& rules = Out.Add(ComponentCode::RoundRules);
    rules.WriteByte(static_cast<std::uint8_t>(Round.CountInGame()));
    // One blow may take more than had to go, and clients count those who are out against the rest.
    rules.WriteByte(static_cast<std::uint8_t>(std::min(Round.Setup.Places, Round.CountStillIn())));
    rules.WriteBool(Round.Setup.IsFinal);

    Out.Add(ComponentCode::Seed).WriteByte(Round.Rules().SeedForClients());
    if (const auto& countdown = Round.ShownCountdown()) {
        FieldWriter& fields = Out.Add(ComponentCode::EndgameCountdown);
        WriteSpan(fields, countdown->EndsAt - Round.PlayTime());
        WriteSpan(fields, countdown->Total);
    }
    Round.Rules().WriteRound(Out, receiver);
}

void RoundWriter::WritePlayer(const RoundPlayer& player, const RoundPlayer& receiver)
{
    Out.Begin(player.Entity);
    Out.Add(ComponentCode::PlayerTag);
    if (player.Outcome)
        Out.Add(player.Outcome->Qualified ? ComponentCode::Qualified : ComponentCode::Eliminated);
    if (Round.IsSpectating(player))
        Out.Add(ComponentCode::Spectator);
    if (player.Outcome && &player == &receiver)
        WriteReward(*player.Outcome);
    if (player.Movement)
        WriteMovement(*player.Movement, player.Version);
    Round.Rules().WritePlayer(Out, player, receiver);
}

void RoundWriter::WriteReward(const RoundOutcome& outcome)
{
    if (Round.Setup.Mode.Medals) {
        FieldWriter& medal = Out.Add(ComponentCode::Medal);
        WriteCode(medal, outcome.Medal);
        medal.WriteString(outcome.MedalLabel());
    }
    if (!outcome.Result)
        return;
    const bool isTime = Round.Setup.Game.IsTimed();
    FieldWriter& record = Out.Add(isTime ? ComponentCode::TimeRecord : ComponentCode::ScoreRecord);
    if (isTime)
        record.WriteUInt(static_cast<std::uint32_t>(*outcome.Result));
    else
        record.WriteByte(static_cast<std::uint8_t>(*outcome.Result));
    WriteCode(record, outcome.Record);
}

void RoundWriter::WriteMovement(const Movement& movement, std::uint8_t version)
{
    Out.Add(ComponentCode::Position).WriteBytes(movement.Position);
    Out.Add(ComponentCode::Velocity).WriteBytes(movement.Velocity);
    Out.Add(ComponentCode::Heading).WriteByte(movement.Heading);
    Out.Add(ComponentCode::AnimationFlags).WriteUShort(movement.AnimationFlags);
    Out.Add(ComponentCode::VfxFlags).WriteULong(movement.VfxFlags);
    Out.Add(ComponentCode::Version).WriteByte(version);
}

void RoundWriter::WriteAbility(const PlacedAbility& ability)
{
    Out.Begin(ability.Entity);
    FieldWriter& fields = Out.Add(ability.Kind->Component);
    fields.WriteByte(ability.OwnerIndex);
    fields.WriteBytes(ability.Position);
    WriteSpan(fields, ability.CreatedAt);
}

// As few as can be: they go one at a time, so each costs a round trip.
void RoundWriter::PackInto(std::vector<Payload>& payloads)
{
    std::span<const ByteView> records = Out.Finish();
    while (!records.empty()) {
        std::array<std::uint8_t, 2 + EntityWriter::LongestRecord + ClosingMarkers> room{};
        FieldWriter fields(room);
        WriteCode(fields, Channel::Game);
        WriteCode(fields, Marker::BeginOfEntities);
        for (; !records.empty() && records.front().size() + ClosingMarkers <= fields.RoomLeft(); records = records.subspan(1))
            fields.WriteBytes(records.front());
        CloseEntities(fields);
        payloads.push_back(CopyOf(fields));
    }
}

} // namespace Kwex::Backend
