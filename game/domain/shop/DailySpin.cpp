/*
 * Holds the daily spin's state and measures it against the current UTC time. TimeLeft and IsDue
 * work from NextRewardsDate, not from Remaining, which stays fixed as time passes.
 */
#include "game/domain/shop/DailySpin.h"

#include "engine/base/Require.h"
#include "game/domain/DateTimeProvider.h"

namespace Kwex::Valdor {

DailySpin::DailySpin(TimeSpan remaining, DateTime nextRewardsDate, bool freeSpinEnabled, int totalRewards, int availableRewards)
    : Remaining(remaining), NextRewardsDate(nextRewardsDate), FreeSpinEnabled(freeSpinEnabled),
      TotalRewards(Require::NotNegative(totalRewards, "totalRewards")),
      AvailableRewards(Require::NotNegative(availableRewards, "availableRewards"))
{
}

TimeSpan DailySpin::TimeLeft() const
{
    // Once the date has passed the difference is negative, so it is held at zero.
    return std::max(NextRewardsDate - DateTimeProvider::UtcNow(), TimeSpan());
}

bool DailySpin::IsDue() const
{
    return NextRewardsDate <= DateTimeProvider::UtcNow();
}

} // namespace Kwex::Valdor
