#pragma once
#include "engine/base/Maths.h"
#include "engine/objects/Component.h"
#include "game/Valdor.h"

#include <vector>

namespace Kwex::Valdor {

/// Marks where a pawn starts.
class SpawnPoint final : public Component {
public:
    static void Describe(TypeBuilder<SpawnPoint>& type);

    Vector3 Position() const;

    /// The marker's heading alone: a tilted marker makes no tilted pawn.
    Quaternion Rotation() const;
};

/// The spawn points below it, in the order of the tree, as they were when it was created.
class Spawner final : public Component {
public:
    static void Describe(TypeBuilder<Spawner>& type);

    /// Throws for an index outside the list.
    SpawnPoint& GetSpawnByIndex(int index) const;
    SpawnPoint& GetRandomSpawnPoint() const;

    std::vector<ObjectRef<SpawnPoint>> SpawnPoints;

private:
    void OnCreated() override;
};

} // namespace Kwex::Valdor
