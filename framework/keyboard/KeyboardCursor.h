#pragma once
#include "engine/widgets/Selectable.h"
#include "framework/Tamber.h"

namespace Orbis {
class Rectangle;
}

namespace Kwex::Tamber {

class BaseKeycapController;
class KeyboardController;

/// Beside a KeyboardController, lets a gamepad or the arrow keys type while navigation events are on.
/// The keyboard is selected as a whole, because keys that are widgets of their own would keep a sliding finger to themselves; or in
/// its place the text field that has this as its `KeysOnScreen`.
class KeyboardCursor final : public Selectable {
public:
    static void Describe(TypeBuilder<KeyboardCursor>& type);

    KeyboardCursor() { HasTransition = false; }

    bool OnMove(Vector2 direction) override;
    void OnSubmit() override;

    /// A child that is laid over the key which a submit would type.
    ObjectRef<Rectangle> Marker;

private:
    void OnLateUpdate() override;

    KeyboardController& Controller() const;
    bool Leads(ObjectRef<SceneObject> selected) const;
    ObjectRef<BaseKeycapController> KeyAtSpot() const;

    /// In shares of the keyboard. A place and not a key, so that it stays where it is when the sets are switched.
    Vector2 Spot{0, 1};
};

} // namespace Kwex::Tamber
