#pragma once
#include "framework/services/IBaseApplicationService.h"
#include "game/services/GameService.h"
#include "game/services/ListenerSet.h"
#include "game/services/match/IMatchHub.h"
#include "game/services/match/IMatchService.h"
#include "game/wire/party/PartyRequests.h"

namespace Kwex::Valdor {

class MatchService final : public GameService,
                           public IMatchService,
                           public IMatchHub,
                           public Tamber::IPauseListener,
                           public virtual Tamber::IShutdownListener {
public:
    static constexpr int PartyUpdateTimeoutSeconds = 8;

    using GameService::GameService;

    int PartySize() const override { return 6; }
    Ref<PartyUpdate> LastPartyUpdate() const override { return Party; }
    Ref<RoundResult> LastRoundResult() const override { return LastRound; }
    Ref<Valdor::PlayerMatchResult> PlayerMatchResult() const override { return LastMatch; }
    Task<ServiceResponse> WaitFirstPartyUpdate() override { return SendRequestAndWaitPartyUpdate(); }
    Task<ServiceResponse> SendRequestAndWaitPartyUpdate() override;
    void RegisterPauseListener() override;
    void RegisterHub() override;
    void SendJoin(std::string code, PartyJoinSource joinSource) override;
    void SendLeave(bool sentFromGame) override;
    void SendReady() override;
    void SendNotReady() override;
    void SendKick(const PartySlot& partySlot) override;
    void SetMatchMode(const MatchModeConfig& matchMode) override;
    void ChooseFirstMode() override;
    void RegisterListener(const Ref<IMatchUpdateListener>& updateListener) override;
    void RemoveListener(const Ref<IMatchUpdateListener>& updateListener) override { MatchUpdateListeners.Remove(updateListener); }
    void ResetLastRewardAndLastRoundResult() override;
    void DispatchPartyUpdateToListeners(Ref<PartyUpdate> partyUpdate) override;
    void DispatchPartyJoinToListeners(Ref<PartyJoinResponse> partyJoinResponse) override;
    void DispatchMatchResultToListeners(Ref<Valdor::PlayerMatchResult> matchResult) override;
    void DispatchRoundResultToListeners(Ref<RoundResult> roundResult) override;
    Ref<MatchResult> GetMatchResult() const override;

    void OnPartyUpdate(const Wire::PartyUpdate& message) override;
    void OnRoundResult(const Wire::RoundResult& message) override;
    void OnPlayerMatchResult(const Wire::PlayerMatchResult& message) override;
    void OnPartyPlayerJoinResponse(const Wire::PartyPlayerJoinResponse& message) override;
    void OnFrontUpdateRequest(const Wire::FrontUpdateRequest& message) override;
    void OnLocalPlayerKicked(const Wire::KickNotification& message) override;

    void OnHubClosed(const std::exception_ptr&) override { RepeatPartyUpdate(); }
    void OnHubReconnecting(const std::exception_ptr&) override { RepeatPartyUpdate(); }
    void OnHubReconnected(const std::string& connectionId) override;

    Task<> DidPause() override;
    Task<> DidResume() override;
    void Shutdown() override;

private:
    void Send(Realtime::HubMessage request) const;
    void RequestPartyUpdate() const;
    Wire::BaseLocalizedRequest LocalizedRequest() const;
    bool MustLeaveTheTutorialMode(const PartyUpdate& update) const;
    void RepeatPartyUpdate();
    Ref<MatchModeConfig> ModeOfLastMatch() const;
    Task<> ReloadMatchModes();

    Ref<PartyUpdate> Party;
    Ref<PartyUpdate> LiveParty; // the same, unless a replay has put another there
    bool HasBeenAway = false;   // from the hub, since the party was last seen at home
    Ref<RoundResult> LastRound;
    Ref<Valdor::PlayerMatchResult> LastMatch;
    Ref<MatchModeConfig> PlayedMode; // of the match, as a leader who is home again may have picked another
    ListenerSet<IMatchUpdateListener> MatchUpdateListeners;
    TaskSource<> PartyUpdateCompletionSource; // shared by all who wait for the next update
};

} // namespace Kwex::Valdor
