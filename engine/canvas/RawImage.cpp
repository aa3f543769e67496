/*
 * Draws a chosen part of one texture as a single quad over the whole rectangle.
 */
#include "engine/canvas/RawImage.h"

#include "engine/canvas/MeshWriter.h"

namespace Orbis {

void RawImage::Describe(TypeBuilder<RawImage>& type)
{
    type.Name("Orbis.RawImage");
    type.Base<Graphic>();
    type.Member("Texture", &RawImage::Shown);
    type.Member("Uv", &RawImage::Part);
}
LIST_TYPE(RawImage);

Ref<Texture> RawImage::MainTexture() const
{
    return Shown.Get();
}

void RawImage::SetTexture(Ref<Texture> texture)
{
    Shown = std::move(texture);
    MarkMaterial();
}

void RawImage::SetNativeSize()
{
    // A mirrored part has a negative size, hence the absolute value. Half the width of a 256 by
    // 128 texture gives 128 by 128.
    if (const Ref<Texture> texture = MainTexture())
        SetFixedSize(glm::abs(texture->Size() * Part.Size()));
}

void RawImage::WriteMesh(MeshWriter& mesh)
{
    // Without a texture the quad is still written if no key is set, but not while a key's texture
    // is lacking.
    if (MainTexture() || Shown.Key.empty())
        mesh.AddPicture(mesh.Area(), Part, GetColour());
}

} // namespace Orbis
