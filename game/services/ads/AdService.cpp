#include "game/services/ads/AdService.h"

namespace Kwex::Valdor {

namespace {

class PlacementWithoutAdvertisement final : public Shared,
                                            public IRewardedDailySpinService,
                                            public IRewardedDailySpinMultiplyService,
                                            public IRewardedLumoRoadMultiplyService,
                                            public IRewardedCloudDropService,
                                            public IRewardedMatchRewardMultiplyService {
public:
    bool Enabled() const override { return false; }
    Task<bool> ShowAsync() override { co_return false; }
    bool CanShowOffer() override { return false; }
    bool CanShowOffer(const MatchResult&) override { return false; }
};

} // namespace

Ref<Tamber::IPlacementService> AdService::MakePlacementService(const std::type_info&, Family)
{
    return MakeRef<PlacementWithoutAdvertisement>();
}

} // namespace Kwex::Valdor
