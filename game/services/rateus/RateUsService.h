#pragma once
#include "game/domain/match/PlayerMatchResult.h"
#include "game/services/GameService.h"
#include "game/services/rateus/IRateUsService.h"

namespace Kwex::Valdor {

class PlayerStats;
class RateUs;

class RateUsService final : public GameService, public IRateUsService {
public:
    using GameService::GameService;

    void LoadOrCreate() override;
    bool ShouldShow(const PlayerMatchResult& playerMatchResult) const override;
    void OnAcceptedOrDeniedToRate(bool accepted) override;
    void OnShow() override;

private:
    Ref<PlayerStats> Stats() const;
    void OpenReview() const;

    Ref<RateUs> Prompts;
};

} // namespace Kwex::Valdor
