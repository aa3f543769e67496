#pragma once
#include "game/services/GameService.h"
#include "game/services/social/ISocialService.h"

namespace Kwex::Tamber {
class IPlayGamesManager;
}

namespace Kwex::Valdor {

class SocialService final : public GameService, public ISocialService {
public:
    using GameService::GameService;

    Task<> Init() override;
    Task<std::string> GetNewServerAuthCode() override;
    bool IsConnected() const override;
    Task<ServiceResponseOf<Ref<IPlayerSocialConnect>>> Login() override;

    // Play Games knows no signing out but in the phone's settings, and keeps no token for a game.
    void Logout() override {}
    void Reset() override {}
    Guid GetRecoveryToken() const override { return {}; }

    std::string GetConnectionName() const override;

private:
    Ref<Tamber::IPlayGamesManager> PlayGames() const;

    SocialServiceType ServiceType = SocialServiceType::Unknown;
};

} // namespace Kwex::Valdor
