#pragma once
#include "game/domain/config/Config.h"
#include "game/domain/ranking/RankingConfig.h"
#include "game/services/GameService.h"
#include "game/services/config/IConfigService.h"

namespace Kwex::Valdor {

/// The settings of a made-up ranking event.
struct DebugConfigRanking {
    /// One that starts in an hour.
    DebugConfigRanking();
    DebugConfigRanking(CostType costCurrency, int costValue, DateTime startTime, DateTime joinLimit, DateTime endTime)
        : CostCurrency(costCurrency), CostValue(costValue), StartTime(startTime), JoinLimit(joinLimit), EndTime(endTime)
    {
    }

    Ref<RankingConfig> CreateRankingConfig() const;

    CostType CostCurrency = CostType::Unknown;
    int CostValue = 0;
    DateTime StartTime;
    DateTime JoinLimit;
    DateTime EndTime;
};

/// A whole configuration without a backend. Like the other replacements it stands beside the real service, and only a screen
/// that is handed it reads it.
class DebugConfigService final : public GameService, public IConfigService {
public:
    explicit DebugConfigService(const Tamber::ServiceUtils& utils) : GameService(utils) { SetupRankingConfig({}); }

    Ref<IConfig> Config() const override { return Built; }
    Task<ServiceResponse> LoadConfig() override;

    /// Builds all parts anew.
    void SetupRankingConfig(const DebugConfigRanking& ranking);

private:
    Ref<IConfig> Built;
};
using IDebugConfigService = DebugConfigService;

} // namespace Kwex::Valdor
