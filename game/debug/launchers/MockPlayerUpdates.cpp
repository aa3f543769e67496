/*
 * Works out what the player would have after a gain and hands it to the account service as a
 * player notification. Gains go out through PushMockParts, which can also be called directly with
 * ready parts.
 */
#include "game/debug/launchers/MockPlayerUpdates.h"

#include "framework/application/Lookups.h"
#include "game/domain/abilities/PlayerAbilities.h"
#include "game/domain/player/PlayerParts.h"
#include "game/services/account/IAccountService.h"

namespace Kwex::Valdor {

void PushMockParts(PlayerParts parts)
{
    GetService<IAccountService>()->DebugPlayerInfoNotification(MakeRef<PlayerInfoNotification>(std::move(parts)));
}

void PushMockGains(int coins, const CardTotals& cards)
{
    const Ref<IAccountService> account = GetService<IAccountService>();
    const Ref<PlayerLocal> player = account->PlayerLocal();
    // A copy, in which each gaining ability is replaced by a new object at the end. Only the card
    // count changes: 8 of 10 cards plus 5 makes 13 of 10 at the same level.
    std::vector<Ref<PlayerAbility>> abilities = player->Abilities->AbilityList;
    for (const auto& [name, count] : cards) {
        const Ref<PlayerAbility> before = account->GetAbility(name);
        std::erase(abilities, before);
        abilities.push_back(MakeRef<PlayerAbility>(
            name, before->Level, before->CurrentLevelCards + count, before->CardsRequiredToNextLevel, before->MaxLevel));
    }
    // These are new totals, not differences, so the gems are restated too.
    PushMockParts({.Bank = MakeRef<PlayerBank>(player->Bank->Coins + coins, player->Bank->Gems),
        .Abilities = MakeRef<PlayerAbilities>(abilities, player->Abilities->Slots, player->Abilities->Config)});
}

} // namespace Kwex::Valdor
