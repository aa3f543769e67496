#pragma once
#include "engine/graphics/Lighting.h"
#include "engine/objects/Component.h"

namespace Orbis {

/// Sky, fog and the light that doesn't come from the sun. Colours are linear. A camera chooses among several as it does
/// among lights.
class Atmosphere final : public Component {
public:
    static void Describe(TypeBuilder<Atmosphere>& type);

    void ApplyTo(Lighting& lighting) const;

    Vector3 FromAbove = Lighting().FromAbove;
    Vector3 FromBelow = Lighting().FromBelow;
    Vector3 Zenith = Lighting().Zenith;
    Vector3 Horizon = Lighting().Horizon;
    float FogStart = 25;
    float FogEnd = 110;

protected:
    void OnEnabled() override;
    void OnDisabled() override;
};

} // namespace Orbis
