#pragma once
#include "engine/animation/Curve.h"
#include "engine/base/Maths.h"
#include "engine/objects/Component.h"
#include "game/Valdor.h"
#include "game/match/playfield/Movers.h"

namespace Kwex::Valdor {

/// Blows every body in its volume away from a point, or hardest along a ring around it.
class KineWind final : public Component, public IMover {
public:
    enum class SDFShape { Sphere, Donut_Yaxis };

    static void Describe(TypeBuilder<KineWind>& type);

    float WindForce = 0;
    float WindForceVariance = 0;
    float RadiusMultiplier = 1;
    float DistanceMultiplier = 1;
    float HeightThreshold = 1;
    Vector3 Offset{0}; // of the source, along the world's axes
    Curve Falloff;     // from 0, far away, to 1, at the source or on the ring
    SDFShape SourceShape = SDFShape::Sphere;

private:
    void OnTriggerStay(const Touch& touch) override;
    float Closeness(Vector3 fromSource) const;
};

void Describe(TypeBuilder<KineWind::SDFShape>& type);

} // namespace Kwex::Valdor
