#pragma once
#include "game/domain/ranking/PlayerRanking.h"
#include "game/services/Service.h"

namespace Kwex::Valdor {

/// The player's standing in the ranking event, and which of its prompts are due.
class IRankingService : public virtual Tamber::IService {
public:
    using StandingResponse = ServiceResponseOf<Ref<IPlayerRanking>>;

    /// Needs the configuration. All else needs this.
    virtual Task<StandingResponse> LoadOrCreate() = 0;

    /// Of the last RankingGet or RankingJoin that succeeded.
    virtual Ref<IPlayerRanking> PlayerRanking() const = 0;

    virtual Task<StandingResponse> RankingGet() = 0;
    virtual Task<StandingResponse> RankingJoin() = 0;
    virtual Task<ServiceResponseOf<Ref<PlayerRankingProfileList>>> RankingList() = 0;
    virtual Task<ServiceResponseOf<Ref<PlayerRankingResult>>> RankingResult() = 0;

    virtual bool GetFirstShowRankingList() const = 0;
    virtual void SetFirstShowRankingList(bool isShow) = 0;
    virtual bool IsRankingStarted() const = 0;

    /// For a player who hasn't joined, it is over when joining is.
    virtual bool IsRankingFinished() const = 0;

    virtual void SetRankingSeen() = 0;
    virtual bool CanShowRankingEvent() const = 0;
    virtual bool ShowNag() const = 0;
    virtual bool WaitToEnableNag() const = 0;
};

} // namespace Kwex::Valdor
