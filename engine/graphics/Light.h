#pragma once
#include "engine/graphics/Lighting.h"
#include "engine/objects/Component.h"

namespace Orbis {

/// The sun, which shines along its object's z axis. Of the running lights whose layer it sees, a camera takes the newest of
/// its own scene, or else the newest of all; without any, noon.
class Light final : public Component {
public:
    static void Describe(TypeBuilder<Light>& type);

    void ApplyTo(Lighting& lighting) const;

    Vector3 Colour = Lighting().Sun; // linear
    float Intensity = 1;
    float ShadowDistance = Lighting().ShadowDistance; // 8 to 10 m for a close-up, 16 to 20 for a match, 0 for no shadows

protected:
    void OnEnabled() override;
    void OnDisabled() override;
};

} // namespace Orbis
