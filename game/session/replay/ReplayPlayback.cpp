/*
 * Replays a recording by waiting until each record is due and then passing it on by its type.
 * Party, join and result records go to the match service's listeners, and packets go to the
 * connection of the current session. Those listeners may set up the very session that later
 * packets need, so records are handled strictly one after another. Due keeps the recorded rhythm,
 * while Round and SessionsBeforeRound tell whether a packet's session is still to come or already
 * gone.
 */
#include "game/session/replay/ReplayPlayback.h"

#include "engine/tasks/Tasks.h"
#include "framework/json/PluxoConverter.h"
#include "game/domain/match/PlayerMatchResult.h"
#include "game/domain/match/RoundResult.h"
#include "game/domain/party/PartyNotices.h"
#include "game/domain/party/PartyUpdate.h"
#include "game/services/match/IMatchService.h"
#include "game/session/IGameSession.h"
#include "game/session/IGameSessionService.h"
#include "realtime/transport/Packet.h"

namespace Kwex::Valdor {

namespace {

constexpr TimeSpan LongestMatchmaking = TimeSpan::FromSeconds(2);
constexpr TimeSpan SessionPollInterval = TimeSpan::FromMilliseconds(10);

template <class Event>
Ref<Event> EventIn(const ReplayRecord& record)
{
    Ref<Event> event = ReadRecord<Ref<Event>>(record.Payload, Tamber::PluxoSettings::DomainSettings);
    if (!event)
        throw FormatError("A record of the recording is null.");
    return event;
}

// Undoes what ReplayService::SavePacket put together: the first byte is the packet's type, the
// rest its content.
PacketReader PacketIn(const ReplayRecord& record)
{
    FieldReader payload({reinterpret_cast<const std::uint8_t*>(record.Payload.data()), record.Payload.size()});
    const PacketType type = Realtime::ToPacketType(payload.ReadByte());
    return PacketReader::FromMemory(type, payload.Rest());
}

} // namespace

// A session that exists already counts as the round's own. With 3 created and one of them current,
// the start value is 2, so once that session is gone 3 > 2 shows that the round has ended.
ReplayPlayback::ReplayPlayback(
    ReplayReader file, Ref<IMatchService> match, Ref<IGameSessionService> sessions, std::stop_token end)
    : File(std::move(file)), Match(std::move(match)), Sessions(std::move(sessions)), End(std::move(end)),
      Due(Clock::Current().RealTime()),
      SessionsBeforeRound(Sessions->CreatedSessionCount() - (Sessions->FindCurrentSession() ? 1 : 0))
{
}

Task<> ReplayPlayback::Run()
{
    co_await Delay({}, End); // never inside the call that asked for it
    for (std::optional<ReplayRecord> record = File.Next(); record && !End.stop_requested(); record = File.Next()) {
        // Due moves by the recorded delay and not from the moment of waking. If a record due at
        // 1000 ms is handled at 1010 and the next has a delay of 50, that one is due at 1050 and
        // waits 40. A record that is already late goes out without a wait.
        Due = Due + WaitBefore(*record);
        if (const TimeSpan wait = Due - Clock::Current().RealTime(); wait > TimeSpan())
            co_await Delay(wait, End);

        switch (record->Type) {
        case ReplayTipo::DispatchPartyUpdateToListeners:
            DispatchPartyUpdate(EventIn<PartyUpdate>(*record));
            break;
        case ReplayTipo::DispatchPartyJoinToListeners:
            Match->DispatchPartyJoinToListeners(EventIn<PartyJoinResponse>(*record));
            break;
        case ReplayTipo::DispatchMatchResultToListeners:
            Match->DispatchMatchResultToListeners(EventIn<PlayerMatchResult>(*record));
            break;
        case ReplayTipo::DispatchRoundResultToListeners:
            Match->DispatchRoundResultToListeners(EventIn<RoundResult>(*record));
            break;
        case ReplayTipo::OnGamePacketReceived:
        case ReplayTipo::OnSessionPacketReceived:
            co_await DeliverPacket(std::move(*record));
            break;
        // Nothing is passed on, but the record's delay has already moved Due, so those after it
        // keep their distance.
        case ReplayTipo::OnPacketError:
            break;
        }
    }
}

TimeSpan ReplayPlayback::WaitBefore(const ReplayRecord& record)
{
    // The order of the two tests matters: a short delay leaves the flag set. After FindingMatch, a
    // delay of 0.5 s is kept, a following one of 30 s becomes 2 s, and a later one of 5 s is kept
    // in full.
    if (record.Delay > LongestMatchmaking && std::exchange(ShortensNextLongDelay, false))
        return LongestMatchmaking;
    return record.Delay;
}

void ReplayPlayback::DispatchPartyUpdate(const Ref<PartyUpdate>& update)
{
    if (update->State == PartyState::FindingMatch)
        ShortensNextLongDelay = true;
    // The count is taken before the listeners hear of the round, since they may create its session
    // at once. Counted afterwards, that session would be included, and HasRoundEnded would miss
    // its end. Further updates with the same round id leave the count alone.
    if (update->ConnectionInfo && update->ConnectionInfo->RoundId != Round) {
        Round = update->ConnectionInfo->RoundId;
        SessionsBeforeRound = Sessions->CreatedSessionCount();
    }
    Match->DispatchPartyUpdateToListeners(update);
}

/// A connection that isn't started would drop the packet, and this load may be slower than the recorded one.
Task<> ReplayPlayback::DeliverPacket(ReplayRecord record)
{
    while (!StartedConnection()) {
        // The round's session has come and gone, so waiting on would never end. The packet is
        // dropped and the playback goes on with the next record.
        if (HasRoundEnded())
            co_return;
        co_await Delay(SessionPollInterval, End);
        // The time spent waiting for the connection is taken out of the schedule. Otherwise the
        // records after it would all be overdue and arrive in one burst.
        Due = Clock::Current().RealTime();
    }
    // Nothing suspends between the loop's last check and this lookup, so on the main thread the
    // connection found there is still in place.
    if (record.Type == ReplayTipo::OnGamePacketReceived)
        StartedConnection()->OnGamePacketReceived(PacketIn(record));
    else
        StartedConnection()->OnSessionPacketReceived(PacketIn(record));
}

Ref<ISessionConnection> ReplayPlayback::StartedConnection() const
{
    const Ref<IGameSession> session = Sessions->FindCurrentSession();
    if (!session || session->Connection()->State() == SessionConnectionState::NotStarted)
        return nullptr;
    // Before any round is announced, whichever connection is started will do. After that the ids
    // must match, or the first packets of a new round could reach the session of the one before.
    return !Round || session->Connection()->Info()->RoundId == Round ? session->Connection() : nullptr;
}

bool ReplayPlayback::HasRoundEnded() const
{
    // Having no session isn't enough, as the round's may not be created yet. The higher count
    // shows that one was.
    return !Sessions->FindCurrentSession() && Sessions->CreatedSessionCount() > SessionsBeforeRound;
}

} // namespace Kwex::Valdor
