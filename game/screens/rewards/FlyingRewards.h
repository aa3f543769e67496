#pragma once
#include "game/Valdor.h"
#include "game/domain/rewards/CardsReward.h"

#include <functional>

namespace Kwex::Tamber {
class VoraFxUfoGenerator;
}

namespace Kwex::Valdor {

/// To the target that the generator has. The action takes the place of that of an earlier flight, and ends with the generator.
void FlyIcons(VoraFxUfoGenerator& generator, int amount, std::function<void()> onFirstArrival);

/// To the top bar's purse of coins or of gems.
void FlyToPurse(VoraFxUfoGenerator& generator, ProductType currency, int amount, std::function<void()> onFirstArrival);

} // namespace Kwex::Valdor
