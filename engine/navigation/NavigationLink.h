#pragma once
#include "engine/base/Maths.h"
#include "engine/objects/Component.h"

namespace Orbis {

/// A way from its object to another that no scan can see: a jump, a throw, a drop. Each end must lie within 1.5 m of the graph.
/// Its ends count from the next scan on; its cost and its switch at once.
class NavigationLink final : public Component {
public:
    static void Describe(TypeBuilder<NavigationLink>& type);

    Vector3 StartPoint() const;
    Vector3 EndPoint() const;

    ObjectRef<SceneObject> End;
    float CostFactor = 1; // times its length, from 1 to about 100
    bool IsOneWay = false;

private:
    void OnEnabled() override;
    void OnDisabled() override;
};

} // namespace Orbis
