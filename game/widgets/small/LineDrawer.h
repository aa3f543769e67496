#pragma once
#include "engine/base/Colour.h"
#include "engine/base/Maths.h"
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

/// One straight line in the world, for developers' eyes. Each call takes the place of the last.
class LineDrawer final : public Component {
public:
    static void Describe(TypeBuilder<LineDrawer>& type);

    void DrawLine(Vector3 start, Vector3 end, Colour colour);
};

} // namespace Kwex::Valdor
