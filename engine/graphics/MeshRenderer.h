#pragma once
#include "engine/graphics/Drawable.h"

namespace Orbis {

/// Shows a mesh at its object's place. Files may write the tints as "A" and "B", with the toys' colour names.
class MeshRenderer final : public Drawable {
public:
    static void Describe(TypeBuilder<MeshRenderer>& type);

    void Collect(DrawList& list, Sorting sorting) override;

    /// From 0 to 100. A shape that isn't listed is an error.
    void SetBlendShapeWeight(int shape, float weight);

    AssetRef<Orbis::Mesh> Mesh;
    Colour TintA = Tints::UsualA;
    Colour TintB = Tints::UsualB;
    float Detail = 1; // 1.5 for what stands near the camera

    /// How much each shape stretches the mesh at its full weight; the object and its colliders stay as they are.
    std::vector<Vector3> BlendShapes;

private:
    void ReadTints(const Authored& text);
    Matrix ShapedPlace() const;

    std::vector<float> BlendWeights; // empty until one is set
};

} // namespace Orbis
