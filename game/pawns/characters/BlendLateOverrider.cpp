#include "engine/graphics/MeshRenderer.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {
namespace {

struct BlendIndexOverrider {
    static void Describe(TypeBuilder<BlendIndexOverrider>& type)
    {
        type.Name("Kwex.Valdor.Controller.BlendIndexOverrider");
        type.Member("Index", &BlendIndexOverrider::Index);
        type.Member("Value", &BlendIndexOverrider::Value);
    }

    int Index = 0;
    float Value = 0;
};

/// Pins blend shapes to their weights, whatever was written to them earlier in the frame.
class BlendLateOverrider final : public Component {
public:
    static void Describe(TypeBuilder<BlendLateOverrider>& type)
    {
        type.Name("Kwex.Valdor.Controller.BlendLateOverrider");
        type.Base<Component>();
        type.Member("SkinnedMesh", &BlendLateOverrider::SkinnedMesh);
        type.Member("BlendOverrides", &BlendLateOverrider::BlendOverrides);
    }

private:
    void OnLateUpdate() override
    {
        if (SkinnedMesh)
            for (const auto& [index, value] : BlendOverrides)
                SkinnedMesh->SetBlendShapeWeight(index, value);
    }

    ObjectRef<MeshRenderer> SkinnedMesh;
    std::vector<BlendIndexOverrider> BlendOverrides;
};

LIST_TYPE(BlendLateOverrider);

} // namespace
} // namespace Kwex::Valdor
