#pragma once
#include "engine/base/Authored.h"
#include "engine/objects/ObjectRef.h"

#include <optional>
#include <vector>

namespace Orbis {

class SceneObject;

/// A call that a file names: `{"Target": "../Door", "Method": "Open", "Argument": 2}`. The method is one that a component
/// of the target describes, or "SetActive".
struct Listener {
    /// Any value, read as what the method takes when it is called.
    struct AnyValue {
        static void Describe(TypeBuilder<AnyValue>& type);
        std::optional<Authored> Text;
    };

    static void Describe(TypeBuilder<Listener>& type);

    /// Does nothing where the target is gone; throws where it has no such method.
    void Call() const;

    /// For the content checker: throws what Call would for a missing method.
    void Check() const;

    ObjectRef<SceneObject> Target;
    std::string Method;
    AnyValue Argument;
};

/// An error in one is logged, and the others are called.
void CallListeners(std::vector<Listener> listeners);

} // namespace Orbis
