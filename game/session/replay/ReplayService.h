/*
 * Declares a game service that takes in packets, party and match updates and the shutdown call,
 * can record them to a file, and can play a recording back. What it learns is filed under a
 * ReplayTipo, as an event, a packet or a ready payload.
 */
#pragma once
#include "engine/base/Files.h"
#include "game/services/GameService.h"
#include "game/services/match/IMatchUpdateListener.h"
#include "game/session/replay/IReplayService.h"
#include "realtime/transport/NetworkClock.h"

#include <mutex>
#include <stop_token>

namespace Kwex::Valdor {

// Declared with its underlying type, so it can be passed by value here without its enumerators.
// The definition must name the same type.
enum class ReplayTipo : std::uint8_t;

class ReplayService final : public GameService,
                            public IReplayService,
                            public IMatchUpdateListener,
                            public virtual Tamber::IShutdownListener {
public:
    explicit ReplayService(const Tamber::ServiceUtils& utils, Realtime::NetworkClock clock = Realtime::SteadyUnixTime);

    std::filesystem::path Folder() const;

    // Both flags are atomics read without the mutex, so the answer may be out of date by the time
    // the caller acts on it.
    bool Playing() const override { return IsPlaying; }
    bool Recording() const override { return IsRecording; }
    void Toggle() override;
    void Play() override;
    void OnGamePacketReceived(const PacketReader& packet) override;
    void OnSessionPacketReceived(const PacketReader& packet) override;
    void OnPacketError() override;

    void OnPartyUpdated(const Ref<PartyUpdate>& partyUpdate) override;
    void OnPartyPlayerJoinResponse(const Ref<PartyJoinResponse>& partyJoinResponse) override;
    void OnMatchResult(const Ref<PlayerMatchResult>& playerMatchResult) override;
    void OnRoundResult(const Ref<RoundResult>& roundResult) override;

    void Shutdown() override;

private:
    void StartRecording();
    void CloseRecording();
    template <class Event>
    void SaveEvent(ReplayTipo type, const Event& event);
    void SavePacket(ReplayTipo type, const PacketReader& packet);
    void Save(ReplayTipo type, std::string payload);
    Task<> PlayNewest();

    // Fixed at construction; a caller may pass a clock of its own in place of the default.
    const Realtime::NetworkClock Now;
    std::atomic<bool> IsPlaying = false;
    std::atomic<bool> IsRecording = false;
    // A stop source can't be rearmed: once a stop is requested, it stays requested.
    std::stop_source ShutDown;

    std::mutex Mutex; // records come from two threads
    // Empty while no file is held.
    std::optional<OpenFile> RecordingFile;
    TimeSpan LastSavedData;
};

} // namespace Kwex::Valdor
