/*
 * Puts one mesh into a draw list, with its material, tints and a place stretched by blend shapes.
 * Collect draws nothing itself. The weights come from SetBlendShapeWeight and aren't among the
 * described members.
 */
#include "engine/graphics/MeshRenderer.h"

#include "engine/base/Checked.h"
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
    type.Member("BlendShapes", &MeshRenderer::BlendShapes);
    type.Shorthand({"A", "B"}, &MeshRenderer::ReadTints);
}
LIST_TYPE(MeshRenderer);

void MeshRenderer::ReadTints(const Authored& text)
{
    // The palette's values are divided by 255 to get a Colour. A word that is absent leaves its
    // tint as it was.
    const ToyPalette& palette = Engine::Get<ToyBox>().Palette();
    for (const auto& [word, tint] : {std::pair("A", &TintA), std::pair("B", &TintB)})
        if (const auto name = text.Find(word))
            *tint = Colour::FromVector(Vector4(palette.Find(*name)) / 255.0f);
}

void MeshRenderer::SetBlendShapeWeight(int shape, float weight)
{
    // Weights that nobody has set begin at 0, which stretches nothing.
    BlendWeights.resize(BlendShapes.size());
    At(BlendWeights, shape) = weight;
}

Matrix MeshRenderer::ShapedPlace() const
{
    // Several shapes multiply: a stretch of 1.5 at weight 50 gives 1.25. Column 3, the position,
    // isn't scaled.
    Matrix place = Owner().LocalToWorld();
    for (std::size_t shape = 0; shape < std::min(BlendWeights.size(), BlendShapes.size()); shape++)
        for (int axis = 0; axis < 3; axis++)
            place[axis] *= glm::mix(1.0f, BlendShapes[shape][axis], BlendWeights[shape] / 100);
    return place;
}

void MeshRenderer::Collect(DrawList& list, Sorting sorting)
{
    if (Orbis::Mesh* const mesh = Mesh.Peek())
        list.Objects.push_back({mesh, list.Detail * Detail, &MaterialInUse(), ShapedPlace(), {TintA.ToBytes(), TintB.ToBytes()},
            CastsShadow, sorting});
}

} // namespace Orbis
