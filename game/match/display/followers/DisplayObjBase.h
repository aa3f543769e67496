#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

/// A widget that floats over a pawn.
class DisplayObjBase : public Component {
public:
    static void Describe(TypeBuilder<DisplayObjBase>& type);

    float ObjDistance = 0; // from the camera to its anchor
};

} // namespace Kwex::Valdor
