/*
 * Sets up the results of a nickname change and of linking a social account, and describes their
 * result codes by name. For a social link the conflict state is derived from the recovery token
 * rather than passed in.
 */
#include "game/domain/player/AccountResults.h"

#include "engine/base/Type.h"

namespace Kwex::Valdor {

void Describe(TypeBuilder<ProfileUsernameCode>& type)
{
    type.Name("Kwex.Valdor.ProfileUsernameCode");
    type.Value<ProfileUsernameCode::Unknown>();
    type.Value<ProfileUsernameCode::Success>();
    type.Value<ProfileUsernameCode::InvalidLength>();
    type.Value<ProfileUsernameCode::InvalidCharacter>();
    type.Value<ProfileUsernameCode::BlockedWords>();
    type.Value<ProfileUsernameCode::Empty>();
    type.Value<ProfileUsernameCode::NotEnoughCurrency>();
    type.Value<ProfileUsernameCode::InvalidContentSameValue>();
}

// None means that a check found no conflict, while Unknown is the state before any result.
void Describe(TypeBuilder<PlayerConflictResult>& type)
{
    type.Name("Kwex.Valdor.PlayerConflictResult");
    type.Value<PlayerConflictResult::Unknown>();
    type.Value<PlayerConflictResult::None>();
    type.Value<PlayerConflictResult::Conflict>();
}

PlayerProfileUpdate::PlayerProfileUpdate(ProfileUsernameCode code) : Code(code) {}

PlayerSocialConnect::PlayerSocialConnect(
    Guid recoverToken, Ref<PlayerLocal> recoverPlayer, bool firstConnected, bool accountAlreadyLinked)
    : Conflict(recoverToken.IsEmpty() ? PlayerConflictResult::None : PlayerConflictResult::Conflict), RecoverToken(recoverToken),
      RecoverPlayer(std::move(recoverPlayer)), FirstConnected(firstConnected), AccountAlreadyLinked(accountAlreadyLinked)
{
}

} // namespace Kwex::Valdor
