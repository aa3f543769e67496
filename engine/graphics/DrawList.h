#pragma once
#include "engine/graphics/DrawnLayer.h"
#include "engine/graphics/Mesh.h"

namespace Orbis {

/// The two colours that an object gives its mesh.
struct Tints {
    static constexpr Colour UsualA = Colour::FromHex(0x3DDC97);
    static constexpr Colour UsualB = Colour::FromHex(0xFFF3DC);

    PackedColour A{255};
    PackedColour B{255};
};

/// A mesh at a place, for one picture.
struct DrawnObject {
    Orbis::Mesh* Mesh;
    float Detail;
    Material* Look;
    Matrix World;
    Orbis::Tints Tints;
    bool CastsShadow = false;
    Orbis::Sorting Sorting; // counts only where the material is transparent
};

struct SortedLayer {
    DrawnLayer* Layer;
    Orbis::Sorting Sorting; // a sorting group's, if the layer is in one
};

/// All that stands in one picture. It owns nothing: it is filled, drawn and emptied within one call.
struct DrawList {
    float Detail = 1; // how finely meshes are wanted
    std::vector<DrawnObject> Objects;
    std::vector<SortedLayer> Layers;
};

} // namespace Orbis
