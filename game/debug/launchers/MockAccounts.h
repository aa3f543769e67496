#pragma once
#include "game/domain/player/AccountResults.h"

/// Accounts that a sign-in might find, for the launchers and for `./play --scene`.
namespace Kwex::Valdor::MockAccounts {

Ref<PlayerSocialConnect> Conflict();
Ref<PlayerLocal> ToSync();

} // namespace Kwex::Valdor::MockAccounts
