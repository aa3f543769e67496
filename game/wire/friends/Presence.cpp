/*
 * Gives the type builder the names and members of the messages about friends being online, each of
 * which consists of a single player id.
 */
#include "game/wire/friends/Presence.h"

#include "engine/base/Type.h"

namespace Kwex::Valdor::Wire {

void PlayerOnlineQuery::Describe(TypeBuilder<PlayerOnlineQuery>& type)
{
    type.Name("Kwex.Valdor.Wire.PlayerOnlineQuery");
    type.Member("FromPlayerId", &PlayerOnlineQuery::FromPlayerId);
}

void PlayerOnlineResponse::Describe(TypeBuilder<PlayerOnlineResponse>& type)
{
    type.Name("Kwex.Valdor.Wire.PlayerOnlineResponse");
    type.Member("ToPlayerId", &PlayerOnlineResponse::ToPlayerId);
}

void PlayerOnlineNotification::Describe(TypeBuilder<PlayerOnlineNotification>& type)
{
    type.Name("Kwex.Valdor.Wire.PlayerOnlineNotification");
    type.Member("PlayerId", &PlayerOnlineNotification::PlayerId);
}

void PlayerOfflineNotification::Describe(TypeBuilder<PlayerOfflineNotification>& type)
{
    // The online and offline notifications have the same single member, so only the type name
    // tells them apart.
    type.Name("Kwex.Valdor.Wire.PlayerOfflineNotification");
    type.Member("PlayerId", &PlayerOfflineNotification::PlayerId);
}

} // namespace Kwex::Valdor::Wire
