/*
 * Declares the offers of rewarded adverts and the listener they report to. A placement decides
 * through ShouldShow whether it is on offer, and passes a watched advert to its listener together
 * with the shared counters.
 */
#pragma once
#include "framework/phone/ads/IPlacement.h"
#include "game/domain/ads/AdsConfig.h"

namespace Kwex::Valdor {

class DailySpin;
class PlayerAds;

class IAdListener {
public:
    virtual void OnWatchRewardedAd(const Ref<PlayerAds>& playerAds) = 0;

protected:
    // Protected and not virtual, so nobody can delete a listener through this interface.
    ~IAdListener() = default;
};

/// An offer of a reward for an advert. The listener owns its placements and must outlive them.
class ValdorRewardedPlacement : public Tamber::IRewardedPlacement {
public:
    ValdorRewardedPlacement(
        std::string name, IAdListener& adListener, const RewardedPlacementConfig& config, Ref<PlayerAds> playerAds);

    std::string Name() const override { return PlacementName; }
    virtual bool ShouldShow() const { return Enabled; }
    void OnMediationShowCallback(bool, bool watched) override;

    // Starts as a copy of the config's flag, so a later change to the config does not reach it.
    bool Enabled = false;

private:
    std::string PlacementName;
    IAdListener& AdListener;
    Ref<PlayerAds> Counters;
};

// Inherits the constructor, so its creator picks the name, while the two placements below fix
// theirs.
class RewardedMultiplyRewardPlacement : public ValdorRewardedPlacement {
public:
    using ValdorRewardedPlacement::ValdorRewardedPlacement;
};

class RewardedCloudDropPlacement : public ValdorRewardedPlacement {
public:
    RewardedCloudDropPlacement(IAdListener& adListener, const RewardedPlacementConfig& config, Ref<PlayerAds> playerAds);
};

class RewardedDailySpinPlacement : public ValdorRewardedPlacement {
public:
    RewardedDailySpinPlacement(
        IAdListener& adListener, const RewardedPlacementConfig& config, Ref<DailySpin> state, Ref<PlayerAds> playerAds);

    /// Not while the free spin is on offer.
    bool ShouldShow() const override;

private:
    // Shared, not copied, so ShouldShow follows the spin as it changes.
    Ref<DailySpin> State;
};

} // namespace Kwex::Valdor
