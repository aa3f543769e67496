#pragma once
#include "engine/graphics/Drawable.h"

namespace Orbis {

/// Shows a mesh at its object's place. Files may write the tints as "A" and "B", with the toys' colour names.
class MeshRenderer final : public Drawable {
public:
    static void Describe(TypeBuilder<MeshRenderer>& type);

    void Collect(DrawList& list, Sorting sorting) override;

    AssetRef<Orbis::Mesh> Mesh;
    Colour TintA = Tints::UsualA;
    Colour TintB = Tints::UsualB;
    float Detail = 1; // 1.5 for what stands near the camera

private:
    void ReadTints(const Authored& text);
};

} // namespace Orbis
