#include "game/services/share/ShareType.h"

#include "engine/base/Type.h"

namespace Kwex::Valdor {

void Describe(TypeBuilder<ShareType>& type)
{
    type.Name("Kwex.Valdor.ShareType");
    type.Value<ShareType::Home>();
    type.Value<ShareType::Party>();
    type.Value<ShareType::RankingEvent>();
    type.Value<ShareType::Profile>();
    type.Value<ShareType::GameModes>();
    type.Value<ShareType::EndGameReward>();
    type.Value<ShareType::FriendshipCode>();
}

} // namespace Kwex::Valdor
