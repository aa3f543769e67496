/*
 * Builds the player types out of an id and a bundle of parts, and merges hub pushes into the
 * signed-in player. A push arrives as a bundle of its own; Update hands over each part that it
 * carries, so that the player and the push then share those objects.
 */
#include "game/domain/player/Player.h"

#include "engine/base/Require.h"
#include "engine/base/Type.h"
#include "game/domain/player/AuthData.h"

namespace Kwex::Valdor {

namespace {

template <class Part>
void TakeIfPresent(Ref<Part>& mine, const Ref<Part>& pushed)
{
    // A null part means that the push said nothing of it, not that it was cleared, so the old one
    // stays.
    if (pushed)
        mine = pushed;
}

} // namespace

PlayerIdentificavel::PlayerIdentificavel(Guid id) : Id(id) {}

PlayerInfoNotification::PlayerInfoNotification(PlayerParts parts) : PlayerParts(std::move(parts)) {}

PlayerBasic::PlayerBasic(Guid id, PlayerParts parts) : PlayerIdentificavel(id), PlayerParts(std::move(parts)) {}

PlayerLocal::PlayerLocal(Ref<Valdor::AuthData> authData, Guid id, DateTime createdDate, PlayerParts parts)
    : PlayerBasic(id, std::move(parts)), CreatedDate(createdDate), AuthData(Require::NotNull(std::move(authData), "authData"))
{
}

void PlayerLocal::Update(const PlayerInfoNotification& push)
{
    // Each part in PlayerParts needs its line here; without one, this method would pass over it in
    // a push.
    TakeIfPresent(Bank, push.Bank);
    TakeIfPresent(Profile, push.Profile);
    TakeIfPresent(Custom, push.Custom);
    TakeIfPresent(Level, push.Level);
    TakeIfPresent(Stats, push.Stats);
    TakeIfPresent(Feature, push.Feature);
    TakeIfPresent(Friendship, push.Friendship);
    TakeIfPresent(Abilities, push.Abilities);
    TakeIfPresent(DailyMedalProgress, push.DailyMedalProgress);
    TakeIfPresent(Power, push.Power);
}

PublicProfile::PublicProfile(Guid id, PlayerParts parts, Ref<Sprite> avatar)
    : PlayerBasic(id, std::move(parts)), Avatar(Require::NotNull(std::move(avatar), "avatar"))
{
}

void PlayerIdentificavel::Describe(TypeBuilder<PlayerIdentificavel>& type)
{
    type.Name("Kwex.Valdor.Domain.PlayerIdentificavel");
    type.Member("Id", &PlayerIdentificavel::Id);
}

} // namespace Kwex::Valdor
