#include "game/screens/friends/cards/PlayerLookUps.h"

#include "engine/base/Finally.h"
#include "framework/application/Lookups.h"
#include "game/services/friends/IFriendshipService.h"

namespace Kwex::Valdor {

Task<Ref<IPlayerSummary>> PlayerLookUps::Find(Guid playerId)
{
    if (!Running.insert(playerId).second)
        co_return nullptr;
    const Finally ended([&] { Running.erase(playerId); }); // also one that throws may be tried again
    const auto response = co_await GetService<IFriendshipService>()->GetPlayer(playerId);
    co_return response.Fail() ? nullptr : response.Data->PlayerSummary;
}

} // namespace Kwex::Valdor
