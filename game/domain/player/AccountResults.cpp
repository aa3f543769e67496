#include "game/domain/player/AccountResults.h"

#include "engine/base/Type.h"

namespace Kwex::Valdor {

void Describe(TypeBuilder<ProfileUsernameCode>& type)
{
    type.Name("Kwex.Valdor.ProfileUsernameCode");
    type.Value("Unknown", ProfileUsernameCode::Unknown);
    type.Value("Success", ProfileUsernameCode::Success);
    type.Value("InvalidLength", ProfileUsernameCode::InvalidLength);
    type.Value("InvalidCharacter", ProfileUsernameCode::InvalidCharacter);
    type.Value("BlockedWords", ProfileUsernameCode::BlockedWords);
    type.Value("Empty", ProfileUsernameCode::Empty);
    type.Value("NotEnoughCurrency", ProfileUsernameCode::NotEnoughCurrency);
    type.Value("InvalidContentSameValue", ProfileUsernameCode::InvalidContentSameValue);
}

void Describe(TypeBuilder<PlayerConflictResult>& type)
{
    type.Name("Kwex.Valdor.PlayerConflictResult");
    type.Value("Unknown", PlayerConflictResult::Unknown);
    type.Value("None", PlayerConflictResult::None);
    type.Value("Conflict", PlayerConflictResult::Conflict);
}

PlayerProfileUpdate::PlayerProfileUpdate(ProfileUsernameCode code) : Code(code) {}

PlayerSocialConnect::PlayerSocialConnect(
    Guid recoverToken, Ref<PlayerLocal> recoverPlayer, bool firstConnected, bool accountAlreadyLinked)
    : Conflict(recoverToken.IsEmpty() ? PlayerConflictResult::None : PlayerConflictResult::Conflict), RecoverToken(recoverToken),
      RecoverPlayer(std::move(recoverPlayer)), FirstConnected(firstConnected), AccountAlreadyLinked(accountAlreadyLinked)
{
}

} // namespace Kwex::Valdor
