#pragma once
#include "engine/graphics/Painter.h"

namespace Orbis {

class Authored;
class ToyBox;

/// Takes pictures of toys and fellows on a clear ground: icons, wares and portraits. A motif says what and how:
///
///     Mesh     with A and B, its two tints, and Material. It fills the picture; Fill below 0.94 leaves more room.
///     Look     of the fellow, with Move and Time. Frame [x, y, height] is what the picture shows, in metres.
///     Turn     three angles, from facing the viewer.
///     Size     [width, height] in pixels, 256 by 256 if absent.
class Studio {
public:
    explicit Studio(ToyBox& toys);

    /// With `height` 0, the motif's own.
    static Vector2Int SizeOf(const Authored& motif, int height);

    /// Needs the context. Throws DataError.
    Picture Take(const Authored& motif, Vector2Int size);

private:
    /// These fill the list and give the place from which the camera, looking along z, sees it all.
    Vector3 SetUpMesh(const Authored& motif, const Matrix& turn, float aspect);
    Vector3 SetUpFellow(const Authored& motif, const Matrix& turn);

    Picture Expose(Vector3 eye, Vector2Int size);

    ToyBox& Toys;
    Painter Brush;
    Framebuffer Film;
    DrawList List;
    Ref<Material> Look;
};

} // namespace Orbis
