#pragma once
#include "game/domain/player/PlayerParts.h"
#include "game/domain/road/PlayerProgress.h"

namespace Orbis {
class Sprite;
}

namespace Kwex::Valdor {

class AuthData;
class PlayerAbilities;
class PlayerStats;

class PlayerIdentificavel : public Shared {
public:
    static void Describe(TypeBuilder<PlayerIdentificavel>& type);

    explicit PlayerIdentificavel(Guid id = {});

    bool IsSelf(const PlayerIdentificavel& other) const { return Id == other.Id; }
    bool IsSelf(Guid id) const { return Id == id; }

    Guid Id;
};

/// What is known of a player. Any part may be absent; a part is replaced whole, so whoever keeps one keeps the old state.
struct PlayerParts {
    Ref<PlayerProfile> Profile;
    Ref<PlayerCustom> Custom;
    Ref<PlayerBank> Bank;
    Ref<PlayerPower> Power;
    Ref<PlayerProgress> Level;
    Ref<PlayerStats> Stats;
    Ref<PlayerFeature> Feature;
    Ref<PlayerFriendship> Friendship;
    Ref<PlayerAbilities> Abilities;
    Ref<PlayerDailyMedalProgress> DailyMedalProgress;
};

/// The parts that one push of the hub carried.
class PlayerInfoNotification : public Shared, public PlayerParts {
public:
    explicit PlayerInfoNotification(PlayerParts parts = {});
};

class PlayerBasic : public PlayerIdentificavel, public PlayerParts {
protected:
    PlayerBasic(Guid id, PlayerParts parts);
};
using IPlayerBasic = PlayerBasic;

/// The signed-in player. After a login it has no parts until the first push.
class PlayerLocal : public PlayerBasic {
public:
    PlayerLocal(Ref<Valdor::AuthData> authData, Guid id, DateTime createdDate, PlayerParts parts = {});

    /// Takes the parts that the push has, themselves and no copies, and keeps the others.
    void Update(const PlayerInfoNotification& push);

    DateTime CreatedDate;
    Ref<Valdor::AuthData> AuthData;
};
using IPlayerLocal = PlayerLocal;

/// What anyone may see of a player: profile, look, statistics, power and level.
class PublicProfile : public PlayerBasic {
public:
    PublicProfile(Guid id, PlayerParts parts, Ref<Orbis::Sprite> avatar);

    Ref<Orbis::Sprite> Avatar;
};

} // namespace Kwex::Valdor
