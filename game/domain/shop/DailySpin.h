#pragma once
#include "game/domain/Record.h"

namespace Kwex::Valdor {

/// The state of the shop's daily spin: a free one, then a batch that adverts pay for. Read by the game's clock.
class DailySpin : public Shared {
public:
    DailySpin(TimeSpan remaining, DateTime nextRewardsDate, bool freeSpinEnabled, int totalRewards, int availableRewards);

    /// In place, so that everyone who holds this state sees the new one.
    void Update(const DailySpin& newer) { *this = newer; }

    bool HasFreeReward() const { return FreeSpinEnabled && IsDue(); }
    bool HasAdReward() const { return !HasFreeReward() && (AvailableRewards > 0 || IsDue()); }
    bool ShouldShowAdsCounter() const { return !HasFreeReward() && TotalRewards != AvailableRewards; }
    TimeSpan TimeLeft() const;

    TimeSpan Remaining; // until NextRewardsDate, when the backend answered
    DateTime NextRewardsDate;
    bool FreeSpinEnabled = false;
    int TotalRewards = 0;
    int AvailableRewards = 0;

private:
    bool IsDue() const;
};
using IDailySpin = DailySpin;

} // namespace Kwex::Valdor
