#include "engine/graphics/MeshRenderer.h"

#include "engine/host/Engine.h"
#include "engine/objects/SceneObject.h"
#include "engine/toys/ToyBox.h"

namespace Orbis {

void MeshRenderer::Describe(TypeBuilder<MeshRenderer>& type)
{
    type.Name("Orbis.MeshRenderer");
    type.Base<Drawable>();
    type.Member("Mesh", &MeshRenderer::Mesh);
    type.Member("TintA", &MeshRenderer::TintA);
    type.Member("TintB", &MeshRenderer::TintB);
    type.Member("Detail", &MeshRenderer::Detail);
    type.Shorthand({"A", "B"}, &MeshRenderer::ReadTints);
}
LIST_TYPE(MeshRenderer);

void MeshRenderer::ReadTints(const Authored& text)
{
    const ToyPalette& palette = Engine::Get<ToyBox>().Palette();
    for (const auto& [word, tint] : {std::pair("A", &TintA), std::pair("B", &TintB)})
        if (const auto name = text.Find(word))
            *tint = Colour::FromVector(Vector4(palette.Find(*name)) / 255.0f);
}

void MeshRenderer::Collect(DrawList& list, Sorting sorting)
{
    if (Orbis::Mesh* const mesh = Mesh.Peek())
        list.Objects.push_back({mesh, list.Detail * Detail, &MaterialInUse(), Owner().LocalToWorld(),
            {TintA.ToBytes(), TintB.ToBytes()}, CastsShadow, sorting});
}

} // namespace Orbis
