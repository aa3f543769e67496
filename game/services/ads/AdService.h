#pragma once
#include "framework/phone/ads/BaseAdService.h"
#include "game/domain/ads/RewardedPlacements.h"
#include "game/services/ads/IAdService.h"

namespace Kwex::Valdor {

/// The game asks for rewarded adverts only. The other formats load where the configuration enables them, but no screen shows one.
class AdService final : public Tamber::BaseAdService, public IAdService, public IAdListener {
public:
    explicit AdService(const Tamber::ServiceUtils& utils) : BaseAdService(utils, {}) {}

    Task<ServiceResponse> StartAtBoot() override;
    void ShowDebugScene() override { Tamber::MaxSdkManager::ShowDebugScene(); }
    void SetAdsMuted(bool muted) override { Tamber::MaxSdkManager::SetMuted(muted); }
    void OnWatchRewardedAd(const Ref<PlayerAds>&) override;

private:
    Tamber::AdServiceConfig AbstractGetConfig() const override;
    bool AbstractAnyEnabled(Tamber::AdType format) const override;
    Ref<Tamber::IPlacementService> AbstractGetPlacementService(
        const std::type_info& type, Ref<Tamber::Advertisement> advertisement, Ref<Tamber::Advertisement>) override;

    Ref<PlayerAds> GetPlayerAds() const;
};

} // namespace Kwex::Valdor
