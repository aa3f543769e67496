#pragma once
#include "engine/assets/AssetRef.h"
#include "engine/assets/Templates.h"
#include "engine/base/Maths.h"
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Orbis {
class InputActions;
}

namespace Kwex::Valdor {

class BenchmarkDrone;
class QualificationTriggerCheat;

/// Lays the tools out on whichever playfield is loaded, so that none has to list them. In a race the teleport point 1 is the start,
/// 2 to 9 are safe places along the way, and 0 lies in the goal. Elsewhere 1 to 9 are spawn points.
class DebugPlayfield final : public Component {
public:
    static void Describe(TypeBuilder<DebugPlayfield>& type);

private:
    void OnCreated() override;
    void AddPoint(int key, Vector3 position) const;
    void MarkInvisibleWalls() const;
    void PlaceDrone(const std::vector<Vector3>& places) const;

    ObjectRef<BenchmarkDrone> Drone;
    ObjectRef<QualificationTriggerCheat> Cheat;
    AssetRef<InputActions> InputActionAsset;
    ObjectRef<SceneObject> Walls;
    Template Wall;
};

} // namespace Kwex::Valdor
