/*
 * Hands out the places where pawns start. A spawner gathers the markers below it once, on
 * creation, and both lookups read that list, so a marker added later isn't found.
 */
#include "game/pawns/Spawner.h"

#include "engine/base/Random.h"
#include "engine/objects/SceneObject.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

void SpawnPoint::Describe(TypeBuilder<SpawnPoint>& type)
{
    type.Name("Kwex.Valdor.SpawnPoint");
    type.Base<Component>();
}
LIST_TYPE(SpawnPoint);

Vector3 SpawnPoint::Position() const
{
    return Owner().Position();
}

Quaternion SpawnPoint::Rotation() const
{
    // Keeps the angle about the vertical: (0, 90, 0) comes back as it is, and a pitch or roll is
    // dropped.
    return FromAngles({0, ToAngles(Owner().Rotation()).y, 0});
}

void Spawner::Describe(TypeBuilder<Spawner>& type)
{
    type.Name("Kwex.Valdor.Spawner");
    type.Base<Component>();
}
LIST_TYPE(Spawner);

void Spawner::OnCreated()
{
    SpawnPoints = Owner().FindAllBelow<SpawnPoint>();
}

SpawnPoint& Spawner::GetSpawnByIndex(int index) const
{
    if (index < 0 || index >= std::ssize(SpawnPoints))
        throw ArgumentError(
            fmt::format("\"{}\" has {} spawn points, and none of the index {}.", OwnerName(), SpawnPoints.size(), index));
    return *SpawnPoints[std::size_t(index)];
}

SpawnPoint& Spawner::GetRandomSpawnPoint() const
{
    // With no spawn points, the lookup throws whatever number is drawn.
    return GetSpawnByIndex(Random::Range(0, int(SpawnPoints.size())));
}

} // namespace Kwex::Valdor
