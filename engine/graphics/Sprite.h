#pragma once
#include "engine/base/Rect.h"
#include "engine/graphics/Texture.h"

namespace Orbis {

template <class T>
class Task;

/// Triangles that cover a sprite: places in units from its pivot.
struct SpriteMesh {
    std::vector<Vector2> Vertices;
    std::vector<Vector2> Uvs;
    std::vector<std::uint16_t> Indices;
};

/// A rectangle of a texture, as images and sprite renderers show it. Sets of four are left, bottom, right, top.
/// As an asset its key is one of:
///
///     pictures/logo.png     a PNG or JPEG file
///     pictures/frame.json   {"Picture": "pictures/frame.png"} with Area, Pivot, Border and PixelsPerUnit
///     toys/coin             taken of a toy: see ToyTexture
class Sprite : public Shared {
public:
    static void Describe(TypeBuilder<Sprite>& type);

    /// Over the whole texture.
    explicit Sprite(Ref<Orbis::Texture> texture);
    /// `area` is in the texture's pixels.
    Sprite(Ref<Orbis::Texture> texture, Rect area);

    /// From the bytes of a PNG or JPEG file, without mip-maps. Throws DataError, whose text begins with `name`.
    static Ref<Sprite> Decode(std::string_view bytes, const std::string& name);
    static Task<Ref<Sprite>> DecodeOnWorker(std::string bytes, std::string name);

    const Ref<Orbis::Texture>& Texture() const { return Source; }

    /// In pixels, with the padding.
    Vector2 Size() const;
    /// What is drawn.
    Vector4 OuterUv() const;
    /// What lies within the border.
    Vector4 InnerUv() const;
    bool HasBorder() const { return Border != Vector4(0); }
    /// In units from the pivot.
    Rect Bounds() const;
    /// The sprite's own mesh, or else a quad over what is drawn.
    SpriteMesh Mesh() const;

    /// As a share of the size.
    Vector2 Pivot{0.5f};
    /// Pixels from the edge that slicing doesn't stretch.
    Vector4 Border{0};
    /// Clear pixels that count for the size but are not in the texture. Negative where the picture reaches beyond the
    /// size, as a soft shadow does.
    Vector4 Padding{0};
    float PixelsPerUnit = 100;
    SpriteMesh OwnMesh;

private:
    Ref<Orbis::Texture> Source;
    Rect Area;
};

} // namespace Orbis
