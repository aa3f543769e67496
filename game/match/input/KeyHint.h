#pragma once
#include "engine/input/InputAction.h"
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Orbis {
class InputActions;
class Rectangle;
} // namespace Orbis

namespace Kwex::Valdor {

class TextController;

/// Names the key or gamepad's button of an on-screen control, whichever the player uses, and moves the control along with it.
/// A finger needs no name.
class KeyHint final : public Component {
public:
    static void Describe(TypeBuilder<KeyHint>& type);

    void Bind(const InputActions& actions, const std::string& map);

private:
    void OnUpdate() override;
    void FollowDevice();

    std::string Action; // its name within the map
    ObjectRef<TextController> Text;
    ObjectRef<Rectangle> Moved;
    float Travel = 0; // of a stick's knob; a button gives way instead

    Ref<InputAction> Bound;
    Control Key = Control::None;
    Vector2 Shown{0};
};

} // namespace Kwex::Valdor
