#pragma once
#include "engine/base/Maths.h"
#include "engine/objects/Component.h"

namespace Orbis {

class Figure;

/// Keeps its object on a part of the figure above it, for what the figure holds or wears. It doesn't take the part's squash.
class FigurePartFollower final : public Component {
public:
    static void Describe(TypeBuilder<FigurePartFollower>& type);

    std::string Part;
    Vector3 Offset{0}; // in the part's own space

private:
    void OnEnabled() override;
    void OnLateUpdate() override;

    ObjectRef<Figure> Followed;
};

} // namespace Orbis
