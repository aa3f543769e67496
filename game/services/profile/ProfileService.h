#pragma once
#include "game/services/GameService.h"
#include "game/services/profile/IProfileService.h"

namespace Kwex::Valdor {

class GameRecords;

class ProfileService final : public GameService, public IProfileService {
public:
    using GameService::GameService;

    void SetAllRecordsSeen() override;
    Task<ServiceResponseOf<Ref<PublicProfile>>> Get(Guid playerId) override;
    Task<ServiceResponseOf<Ref<PlayerProfileUpdate>>> UpdateNickname(std::string nickname) override;
    void SendNewRecordAnalytics(const std::vector<Ref<EndRoundResult>>& matchResultRoundResults) override;
    void UpdateRemoteStatsWithLocal(const PlayerStats& playerStats) override;

private:
    /// Null where the latest statistics came without any.
    Ref<GameRecords> OwnRecords() const;
};

} // namespace Kwex::Valdor
