/*
 * Serves a ranking event from a few values held in memory, so no backend has to answer. The
 * setters only store their value, while the standing that PlayerRanking hands out is a separate
 * object and keeps what it was made with. A caller therefore sets the values first and then has
 * the standing made anew. The queries about showing the event and nagging give fixed answers,
 * whatever the standing says.
 */
#pragma once
#include "game/domain/ranking/PlayerRanking.h"
#include "game/services/GameService.h"
#include "game/services/ranking/IRankingService.h"

namespace Kwex::Valdor {

/// A ranking event without a backend, made from a few values.
class DebugRankingService final : public GameService, public IRankingService {
public:
    // The member initialisers below run before this body, so ConfigurePlayerRanking already finds
    // the theme Star, 10 points and position 1 here.
    explicit DebugRankingService(const Tamber::ServiceUtils& utils) : GameService(utils) { ConfigurePlayerRanking(false); }

    // These show in the standing once that is made anew: by ConfigurePlayerRanking, RankingGet or RankingJoin.
    void SetTheme(RankingTheme theme) { Theme = theme; }
    void SetLocalPlayerPoints(int points) { LocalPlayerPoints = points; }
    void SetLocalPlayerPosition(int position) { LocalPlayerPosition = position; }
    void SetHasPrize(bool hasPrize) { HasPrize = hasPrize; }
    void ConfigurePlayerRanking(bool isJoined);

    Task<StandingResponse> LoadOrCreate() override;
    Ref<IPlayerRanking> PlayerRanking() const override { return Standing; }

    /// Leaves the player unjoined.
    Task<StandingResponse> RankingGet() override;
    Task<StandingResponse> RankingJoin() override;
    Task<ServiceResponseOf<Ref<PlayerRankingProfileList>>> RankingList() override;
    Task<ServiceResponseOf<Ref<PlayerRankingResult>>> RankingResult() override;

    bool GetFirstShowRankingList() const override { return FirstShowRankingList; }
    // Held in this object alone, so a new service starts with false again.
    void SetFirstShowRankingList(bool isShow) override { FirstShowRankingList = isShow; }
    bool IsRankingStarted() const override;
    bool IsRankingFinished() const override;
    // Nothing is stored, so the call changes no later answer.
    void SetRankingSeen() override {}
    bool CanShowRankingEvent() const override { return false; }
    bool ShowNag() const override { return true; }
    bool WaitToEnableNag() const override { return true; }

private:
    RankingTheme Theme = RankingTheme::Star;
    int LocalPlayerPoints = 10;
    int LocalPlayerPosition = 1;
    bool HasPrize = false;
    bool FirstShowRankingList = false;
    Ref<IPlayerRanking> Standing;
};
using IDebugRankingService = DebugRankingService;

} // namespace Kwex::Valdor
