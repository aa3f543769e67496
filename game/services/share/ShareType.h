#pragma once
#include "game/domain/Record.h"

namespace Kwex::Valdor {

/// Where the player shares from. Reports carry the members' names.
enum class ShareType { Home, Party, RankingEvent, Profile, GameModes, EndGameReward, FriendshipCode };

void Describe(TypeBuilder<ShareType>& type);

} // namespace Kwex::Valdor
