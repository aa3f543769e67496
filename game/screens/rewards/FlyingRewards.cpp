/*
 * Starts a flight of icons and runs an action when the first one arrives. FlyToPurse aims the
 * generator at a purse in the top bar and then leaves the rest to FlyIcons.
 */
#include "game/screens/rewards/FlyingRewards.h"

#include "framework/application/Lookups.h"
#include "framework/effects/flying/TargetItem.h"
#include "framework/effects/flying/VoraFxUfoGenerator.h"
#include "game/widgets/topbar/TopBarController.h"

namespace Kwex::Valdor {

void FlyIcons(VoraFxUfoGenerator& generator, int amount, std::function<void()> onFirstArrival)
{
    // Without this, the action of an earlier flight would run again on this one's arrival.
    generator.OnFirstTargetReached.Clear();
    generator.OnFirstTargetReached.Subscribe(generator, std::move(onFirstArrival));
    generator.StartUfos(amount);
}

void FlyToPurse(VoraFxUfoGenerator& generator, ProductType currency, int amount, std::function<void()> onFirstArrival)
{
    const ObjectRef<TopBarController> topBar = GetPersistentObject<TopBarController>();
    generator.ToTargetItem.ItemType = TargetItemType::SceneObject;
    // Whatever isn't coins flies to the gems.
    generator.ToTargetItem.Item = currency == ProductType::Coins ? topBar->GetCoinHolder() : topBar->GetGemHolder();
    FlyIcons(generator, amount, std::move(onFirstArrival));
}

} // namespace Kwex::Valdor
