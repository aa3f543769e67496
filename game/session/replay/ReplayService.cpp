/*
 * Records what the client receives into a file and plays the newest recording back. While
 * recording, packets come in from the connection and party or result events through the match
 * service's listener calls. Both end in Save, which stamps them with the time since the last
 * record and writes them under the mutex, as packets may come from any thread. Playing excludes
 * recording: Play refuses to start during one, then leaves the work to a ReplayPlayback until the
 * file ends, an error occurs or Shutdown stops it.
 */
#include "game/session/replay/ReplayService.h"

#include "engine/base/LocalTime.h"
#include "engine/host/Engine.h"
#include "framework/json/PluxoConverter.h"
#include "framework/logging/Log.h"
#include "framework/settings/Settings.h"
#include "game/domain/match/PlayerMatchResult.h"
#include "game/domain/match/RoundResult.h"
#include "game/domain/party/PartyNotices.h"
#include "game/domain/party/PartyUpdate.h"
#include "game/services/match/IMatchService.h"
#include "game/session/IGameSessionService.h"
#include "game/session/replay/ReplayPlayback.h"
#include "realtime/transport/Packet.h"

#include <fmt/format.h>

#include <fcntl.h>

namespace Kwex::Valdor {

ReplayService::ReplayService(const Tamber::ServiceUtils& utils, Realtime::NetworkClock clock)
    : GameService(utils), Now(std::move(clock))
{
}

std::filesystem::path ReplayService::Folder() const
{
    return Engine::Current().Folders.Private / TamberSettings->PrivateName / "replays";
}

void ReplayService::Toggle()
{
    if (!IsRecording)
        return StartRecording();
    GetService<IMatchService>()->RemoveListener(Ref(this));
    CloseRecording();
}

void ReplayService::StartRecording()
{
    // The name is the local time down to the second, such as 2031-04-09_174502.rep. A second start
    // within the same second would empty the first file, because it is opened with O_TRUNC.
    const DateTime::Calendar start = ToLocalTime(Clock::UtcNow()).ToCalendar();
    const std::string name = fmt::format(
        "{:04}-{:02}-{:02}_{:02}{:02}{:02}.rep", start.Year, start.Month, start.Day, start.Hour, start.Minute, start.Second);
    MakePrivateFolder(Folder());
    {
        // The file, the time of the last record and the flag change together, so that a packet
        // from another thread can't be saved with an old time.
        const std::lock_guard lock(Mutex);
        RecordingFile.emplace(Folder() / name, O_WRONLY | O_CREAT | O_TRUNC);
        LastSavedData = Now();
        IsRecording = true;
    }
    // Comes after the lock is released, because what the service holds arrives through Save, which
    // takes the mutex itself. It also has to follow the flag, or SaveEvent would drop those first
    // records.
    GetService<IMatchService>()->RegisterListener(Ref(this)); // what it holds becomes the first records
}

void ReplayService::CloseRecording()
{
    const std::lock_guard lock(Mutex);
    RecordingFile.reset();
    IsRecording = false;
}

/// A full disk ends the recording, and not the round.
void ReplayService::Save(ReplayTipo type, std::string payload)
{
    // The lock belongs to the try block and is released before the handler runs, so CloseRecording
    // can take it again.
    try {
        const std::lock_guard lock(Mutex);
        // Read under the lock, so that records from several threads stand in the file in the order
        // of their times. With the last one at 100 ms and this one at 130, the delay written is
        // 30.
        const TimeSpan now = Now();
        // Checked again here, as the recording may have been closed since the caller looked at
        // IsRecording. The record is then dropped.
        if (RecordingFile)
            RecordingFile->Write(ReplayRecord{now - std::exchange(LastSavedData, now), type, std::move(payload)}.ToBytes());
    } catch (const FileError&) {
        Tamber::Log::E(this, std::current_exception());
        CloseRecording();
    }
}

template <class Event>
void ReplayService::SaveEvent(ReplayTipo type, const Event& event)
{
    // Spares the work of writing JSON while nothing is recorded. Save makes the check that counts.
    if (IsRecording)
        Save(type, WriteRecord(event, Tamber::PluxoSettings::DomainSettings));
}

void ReplayService::SavePacket(ReplayTipo type, const PacketReader& packet)
{
    // The type goes in front as a single byte, where PacketIn in ReplayPlayback.cpp looks for it.
    if (IsRecording)
        Save(type, static_cast<char>(packet.Type()) + std::string(packet.Rest().begin(), packet.Rest().end()));
}

void ReplayService::OnGamePacketReceived(const PacketReader& packet)
{
    SavePacket(ReplayTipo::OnGamePacketReceived, packet);
}

void ReplayService::OnSessionPacketReceived(const PacketReader& packet)
{
    SavePacket(ReplayTipo::OnSessionPacketReceived, packet);
}

void ReplayService::OnPacketError()
{
    Save(ReplayTipo::OnPacketError, {});
}

void ReplayService::OnPartyUpdated(const Ref<PartyUpdate>& partyUpdate)
{
    SaveEvent(ReplayTipo::DispatchPartyUpdateToListeners, partyUpdate);
}

void ReplayService::OnPartyPlayerJoinResponse(const Ref<PartyJoinResponse>& partyJoinResponse)
{
    SaveEvent(ReplayTipo::DispatchPartyJoinToListeners, partyJoinResponse);
}

void ReplayService::OnMatchResult(const Ref<PlayerMatchResult>& playerMatchResult)
{
    SaveEvent(ReplayTipo::DispatchMatchResultToListeners, playerMatchResult);
}

void ReplayService::OnRoundResult(const Ref<RoundResult>& roundResult)
{
    SaveEvent(ReplayTipo::DispatchRoundResultToListeners, roundResult);
}

void ReplayService::Play()
{
    if (IsRecording)
        throw InvalidOperationError("Gravação em andamento.");
    if (IsPlaying)
        throw InvalidOperationError("A recording is being played already.");
    // A recording that ended through a failed write leaves this listener registered, as only
    // Toggle removes it otherwise.
    GetService<IMatchService>()->RemoveListener(Ref(this));
    PlayNewest().Forget();
}

Task<> ReplayService::PlayNewest()
{
    const Ref<IMatchService> match = GetService<IMatchService>();
    try {
        // Opening the file comes before the flag is set. With no recording to play, the error is
        // logged, IsPlaying stays false and no party update is requested below.
        const auto playback = MakeRef<ReplayPlayback>(
            ReplayReader::OfNewestIn(Folder()), match, GetService<IGameSessionService>(), ShutDown.get_token());
        IsPlaying = true;
        co_await playback->Run();
    } catch (...) {
        // A stop at shutdown may surface here as an exception from one of the waits, and that is
        // no error worth logging.
        if (!ShutDown.stop_requested())
            Tamber::Log::E(this, std::current_exception());
    }
    // Reached after success and failure alike, and placed here because a handler can't contain
    // co_await. The flag is cleared before the request, so that the playback counts as over when
    // the answer replaces the replayed party.
    if (IsPlaying.exchange(false) && !ShutDown.stop_requested())
        (void)co_await match->SendRequestAndWaitPartyUpdate(); // the party as it really is
}

void ReplayService::Shutdown()
{
    // Ends a running playback at its next wait or record, and also keeps PlayNewest from asking
    // for the party afterwards.
    ShutDown.request_stop();
    CloseRecording();
}

} // namespace Kwex::Valdor
