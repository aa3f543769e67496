#pragma once
#include "framework/phone/ports/AdMediation.h"
#include "game/services/GameService.h"
#include "game/services/ads/IAdService.h"

namespace Kwex::Valdor {

class AdService final : public GameService, public IAdService {
public:
    using GameService::GameService;

    void SetAdsMuted(bool muted) override { Tamber::GetPort<Tamber::IAdMediation>()->SetMuted(muted); }
};

} // namespace Kwex::Valdor
