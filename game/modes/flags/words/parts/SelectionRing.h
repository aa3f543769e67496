#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Orbis {
class Rectangle;
}

namespace Kwex::Valdor {

/// Lies around what arrow keys or a gamepad have selected within its parent. The keyboard has a marker of its own.
class SelectionRing final : public Component {
public:
    static void Describe(TypeBuilder<SelectionRing>& type);

private:
    void OnLateUpdate() override;

    ObjectRef<Rectangle> Marker;
};

} // namespace Kwex::Valdor
