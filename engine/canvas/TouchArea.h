#pragma once
#include "engine/canvas/Graphic.h"

namespace Orbis {

/// Draws nothing and only catches touches.
class TouchArea : public Graphic {
public:
    static void Describe(TypeBuilder<TouchArea>& type);

    void WriteMesh(MeshWriter&) override {}
};

} // namespace Orbis
