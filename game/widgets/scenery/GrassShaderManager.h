#pragma once
#include "engine/animation/Tween.h"
#include "engine/assets/AssetRef.h"
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Orbis {
class Material;
}

namespace Kwex::Valdor {

/// Thins the tall grass around the player who hides in it.
class GrassShaderManager : public Component {
public:
    static void Describe(TypeBuilder<GrassShaderManager>& type);

    void Init(float radius);
    void SetPosition(Vector3 position);
    void UpdateGrassShader();
    void EnableGrassTransparency() { FadeTo(GrassVisibilityAreaTransparency); }
    void DisableGrassTransparency() { FadeTo(0); }

protected:
    void FadeTo(float transparency, float seconds = 0.15f);

private:
    void OnDestroyed() override;

    AssetRef<Material> GrassMaterial; // shared by all grass; it has the keyword _GRASS
    float GrassVisibilityAreaTransparency = 0;

    float GrassTransparency = 0;
    Vector3 LastKnownPlayerPosition{0};
    Tween Fade;
};

} // namespace Kwex::Valdor
