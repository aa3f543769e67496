#pragma once
#include "framework/phone/ports/AdMediation.h"
#include "game/services/GameService.h"
#include "game/services/ads/IAdService.h"

namespace Kwex::Valdor {

class AdService final : public GameService, public IAdService {
public:
    using GameService::GameService;

    void SetAdsMuted(bool muted) override { Tamber::GetPort<Tamber::IAdMediation>()->SetMuted(muted); }
    void ShowDebugScene() override {}
    Task<ServiceResponse> PrepareAndStart() override { co_return {}; }
    Task<ServiceResponse> StartAtBoot() override { co_return {}; }

private:
    Ref<Tamber::IPlacementService> MakePlacementService(const std::type_info& type, Family family) override;
};

} // namespace Kwex::Valdor
