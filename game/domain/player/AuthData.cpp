/*
 * Describes the stored sign-in record, an id and a token, and builds it.
 */
#include "game/domain/player/AuthData.h"

#include "engine/base/Type.h"

namespace Kwex::Valdor {

void AuthData::Describe(TypeBuilder<AuthData>& type)
{
    type.Name("Kwex.Valdor.Domain.Player.AuthData");
    type.Base<Tamber::IRoot>();
    type.Member("Id", &AuthData::Id);
    type.Member("Token", &AuthData::Token);
}
LIST_TYPE(AuthData);

// The id is newly generated on each construction, independent of the token.
AuthData::AuthData(Guid token) : BaseRoot(Guid::New()), Token(token) {}

} // namespace Kwex::Valdor
