#pragma once
#include "game/services/GameService.h"
#include "game/services/medals/IMedalService.h"

namespace Kwex::Valdor {

class MedalService final : public GameService, public IMedalService {
public:
    using GameService::GameService;

    Ref<MiniGameList> MedalList() const override { return Rules; }
    Task<ServiceResponse> LoadMedals() override;
    Ref<IMiniGameMedal> GetMedal(
        const ISessionConnectionInfo& connectionInfo, const IMatchModeConfig& matchModeConfig) const override;

private:
    Ref<MiniGameList> Rules;
};

} // namespace Kwex::Valdor
