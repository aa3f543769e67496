#pragma once
#include "engine/base/Type.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

/// Marks a component whose object isn't drawn in a close-up where it would hide the face.
class IBystander {
public:
    static void Describe(TypeBuilder<IBystander>& type) { type.Name("Kwex.Valdor.IBystander"); }

    virtual ~IBystander() = default;
};

} // namespace Kwex::Valdor
