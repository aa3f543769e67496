#pragma once
#include "game/domain/player/Player.h"

namespace Kwex::Valdor {

enum class ProfileUsernameCode {
    Unknown,
    Success,
    InvalidLength,
    InvalidCharacter,
    BlockedWords,
    Empty,
    NotEnoughCurrency,
    InvalidContentSameValue,
};
void Describe(TypeBuilder<ProfileUsernameCode>& type);

enum class PlayerConflictResult { Unknown, None, Conflict };
void Describe(TypeBuilder<PlayerConflictResult>& type);

/// How a change of nickname ended.
class PlayerProfileUpdate : public Shared {
public:
    explicit PlayerProfileUpdate(ProfileUsernameCode code);

    ProfileUsernameCode Code = ProfileUsernameCode::Unknown;
};

/// How linking a social account ended. In a conflict it already belongs to another player, who can be recovered.
class PlayerSocialConnect : public Shared {
public:
    PlayerSocialConnect() = default;
    PlayerSocialConnect(Guid recoverToken, Ref<PlayerLocal> recoverPlayer, bool firstConnected, bool accountAlreadyLinked);

    PlayerConflictResult Conflict = PlayerConflictResult::Unknown;
    Guid RecoverToken;
    Ref<PlayerLocal> RecoverPlayer;
    bool FirstConnected = false;
    bool AccountAlreadyLinked = false;
};
using IPlayerSocialConnect = PlayerSocialConnect;

} // namespace Kwex::Valdor
