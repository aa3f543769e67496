#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

#include <optional>

namespace Kwex::Valdor {

/// Keeps its object on the canvas where a point of the world is seen, whatever becomes of the window. The parent fills the screen.
class WorldPin final : public Component {
public:
    static void Describe(TypeBuilder<WorldPin>& type);

    void PinTo(Vector3 worldPoint) { Point = worldPoint; }

private:
    int CallRank() const override { return CameraRank + 1; }
    void OnLateUpdate() override;

    std::optional<Vector3> Point;
};

} // namespace Kwex::Valdor
