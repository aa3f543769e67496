#pragma once
#include "game/services/GameService.h"
#include "game/services/modes/IMatchModeService.h"

namespace Kwex::Valdor {

class MatchModes;

class MatchModeService final : public GameService, public IMatchModeService {
public:
    using GameService::GameService;

    Ref<MatchModeConfigList> GameModes() const override { return Offered; }
    Task<ServiceResponse> LoadMatchModes() override;
    bool HasNewMatchGameModes() const override;
    std::vector<Ref<IMatchModeConfig>> GetNewMatchModes() const override;
    std::vector<Ref<IMatchModeConfig>> GetValidMatchModes() const override { return Offered->GetValidModes(); }
    void UpdateMatchModeViewed() override;
    Task<ServiceResponse> UpdateMatchModes() override;
    std::vector<Ref<IMatchModeConfig>> GetMatchModeWithPushNotification() const override;
    bool InOnboarding() const override;
    bool IsChangeGameMode(const std::string& matchMode, bool updateMatchMode) override;
    Ref<IMatchModeConfig> GetDefaultMatchMode() const override;
    Ref<IMatchModeConfig> GetTutorialMatchMode() const override;

private:
    Ref<IMatchModeConfig> FirstMarked(bool MatchModeConfig::* mark, const char* complaint) const;

    Ref<MatchModeConfigList> Offered;
    Ref<MatchModes> LocalGameModes;
    std::string CurrentMatchMode;
};

} // namespace Kwex::Valdor
