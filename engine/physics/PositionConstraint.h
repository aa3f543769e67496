#pragma once
#include "engine/base/Maths.h"
#include "engine/objects/Component.h"

namespace Orbis {

/// Holds its object to another's position, late in each frame.
class PositionConstraint final : public Component {
public:
    static void Describe(TypeBuilder<PositionConstraint>& type);

    ObjectRef<SceneObject> Source;
    Vector3 Offset{0};
    Vector3 Axes{1}; // 1 for each axis of the world that it holds, 0 for a free one

    /// From 0, where the object rests as it stood in its parent at the start, to 1, at the source.
    float Weight = 1;

private:
    void OnStarted() override;
    void OnLateUpdate() override;

    Vector3 Rest{0};
};

} // namespace Orbis
