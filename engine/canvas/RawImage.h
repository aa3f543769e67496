#pragma once
#include "engine/canvas/Graphic.h"

namespace Orbis {

/// A texture over its rectangle, such as what a camera draws into.
class RawImage : public Graphic {
public:
    static void Describe(TypeBuilder<RawImage>& type);

    Ref<Texture> MainTexture() const override;
    void SetTexture(Ref<Texture> texture);

    /// The part of the texture that is shown.
    Rect Uv() const { return Part; }
    void SetUv(const Rect& uv) { SetForVertices(Part, uv); }

    void SetNativeSize() override;
    void WriteMesh(MeshWriter& mesh) override;

private:
    AssetRef<Texture> Shown;
    Rect Part{0, 0, 1, 1};
};

} // namespace Orbis
