#include "game/services/share/ShareType.h"

#include "engine/base/Type.h"

namespace Kwex::Valdor {

void Describe(TypeBuilder<ShareType>& type)
{
    type.Name("Kwex.Valdor.ShareType");
    type.Value("Home", ShareType::Home);
    type.Value("Party", ShareType::Party);
    type.Value("RankingEvent", ShareType::RankingEvent);
    type.Value("Profile", ShareType::Profile);
    type.Value("GameModes", ShareType::GameModes);
    type.Value("EndGameReward", ShareType::EndGameReward);
    type.Value("FriendshipCode", ShareType::FriendshipCode);
}

} // namespace Kwex::Valdor
