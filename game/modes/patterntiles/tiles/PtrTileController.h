#pragma once
#include "engine/assets/AssetRef.h"
#include "engine/objects/Component.h"
#include "game/modes/patterntiles/PtrSection.h"

namespace Orbis {
class Material;
class Mesh;
class MeshRenderer;
} // namespace Orbis

namespace Kwex::Valdor {

/// One tile. It moves nothing itself: with the animated materials it shrinks and grows by the one value that its grid sets.
class PtrTileController final : public Component {
public:
    static void Describe(TypeBuilder<PtrTileController>& type);

    void Init(PtrSection pattern);
    const PtrSection& Pattern() const { return Marks; }

    void WillHide(bool animate);

    // Only its floor.
    void Show();
    void Hide();
    bool IsUp() const;

private:
    std::vector<ObjectRef<MeshRenderer>> MeshColor; // the orange body, the yellow one
    ObjectRef<MeshRenderer> ShapeObject;
    std::vector<AssetRef<Mesh>> MeshShape; // one to four squares, then triangles
    ObjectRef<SceneObject> Floor;
    AssetRef<Material> AnimatedColorMaterial;
    AssetRef<Material> AnimatedShapeMaterial;

    PtrSection Marks;
    ObjectRef<MeshRenderer> ColorRenderer;
    Ref<Material> ColorMaterial;
    Ref<Material> ShapeMaterial;
};

} // namespace Kwex::Valdor
