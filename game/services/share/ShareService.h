#pragma once
#include "framework/services/CallbackResponse.h"
#include "framework/services/ServiceResponse.h"
#include "game/services/GameService.h"
#include "game/services/share/IShareService.h"
#include "game/services/share/ShareType.h"

namespace Kwex::Tamber {
class IAppsFlyerManager;
}

namespace Kwex::Valdor {

class ShareService final : public GameService, public IShareService {
public:
    using GameService::GameService;

    void Init() override;
    Task<Tamber::CallbackResponse> Share(ShareType type) override;

private:
    Task<Tamber::CallbackResponse> ShareInvitation(Task<ServiceResponseOf<std::string>> invitation);
    Task<Tamber::CallbackResponse> ShareGame();
    void ShareText(const std::string& text) const;

    Ref<Tamber::IAppsFlyerManager> AppsFlyerManager;
};

} // namespace Kwex::Valdor
