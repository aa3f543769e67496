#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Orbis {
class Toggle;
} // namespace Orbis

namespace Kwex::Valdor {

/// Takes away the zone that eliminates who falls into it, and brings it back.
class DebugToggleElimination final : public Component {
public:
    static void Describe(TypeBuilder<DebugToggleElimination>& type);

    void ToggleElimination(bool enable);

    ObjectRef<SceneObject> EliminationZone;

private:
    void OnStarted() override;

    ObjectRef<Toggle> EliminationToggle;
};

} // namespace Kwex::Valdor
