#pragma once

#include "engine/animation/AnimatorMachine.h"
#include "engine/objects/ObjectRef.h"

#include <functional>

namespace Orbis {

class SceneObject;

/// One property of one object in an animator's hands. It is written only when it changes, so an animator at rest costs no
/// layout and no mesh.
class AnimatedValue {
public:
    /// Leads nowhere.
    AnimatedValue() = default;
    /// Takes the object's present state as its rest.
    AnimatedValue(SceneObject& object, AnimatedProperty property);

    /// False if the object has nothing with that property, or no longer.
    bool IsBound() const { return bool(Target); }

    /// On or off: there is nothing between two values.
    bool IsSwitch() const { return Switches; }

    Vector4 Rest() const { return AtRest; }
    Vector4 Shown() const { return Written; }
    void Show(Vector4 value);

private:
    void Bind(Object& target, Vector4 rest, std::function<void(Vector4)> write);
    void BindPosition(SceneObject& object);
    void BindAlpha(SceneObject& object);
    void BindColour(SceneObject& object);

    ObjectRef<Object> Target;
    std::function<void(Vector4)> Write;
    Vector4 AtRest{0};
    Vector4 Written{0};
    bool Switches = false;
};

} // namespace Orbis
