/*
 * Compares the number of the local player's friends with the configured maximum, and reaching it
 * counts as full: with a maximum of 50, 49 friends leave room and 50 don't.
 */
#include "game/screens/friends/FriendLimit.h"

#include "framework/application/Lookups.h"
#include "game/services/account/IAccountService.h"
#include "game/services/config/IConfigService.h"

namespace Kwex::Valdor {

bool IsFriendListFull()
{
    return std::ssize(GetService<IAccountService>()->PlayerLocal()->Friendship->Friends)
        >= GetService<IConfigService>()->Config()->Global.FriendshipConfig.MaxFriendship;
}

} // namespace Kwex::Valdor
