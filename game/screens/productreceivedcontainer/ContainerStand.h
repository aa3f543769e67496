#pragma once
#include "engine/animation/Tween.h"
#include "engine/objects/Component.h"
#include "game/Valdor.h"

#include <vector>

namespace Orbis {
class Rectangle;
}

namespace Kwex::Valdor {

/// Moves a chest and the light behind it from the middle of the screen to `Aside`, which the screen's shape places.
class ContainerStand final : public Component {
public:
    static void Describe(TypeBuilder<ContainerStand>& type);

    void StepAside();
    void Centre();

private:
    void OnLateUpdate() override;

    ObjectRef<Rectangle> Aside;
    std::vector<ObjectRef<Rectangle>> Moved;
    float Share = 0;
    Tween Step;
};

} // namespace Kwex::Valdor
