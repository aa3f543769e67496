/*
 * Pushes each body in the volume straight away from the source point on every physics step that it
 * stays. Closeness rates the body's place from 0 to 1 by the chosen shape, and Falloff turns that
 * into a share of the force.
 */
#include "game/match/obstacles/KineWind.h"

#include "engine/base/Random.h"
#include "engine/objects/SceneObject.h"
#include "engine/physics/Touch.h"
#include "game/pawns/VectorExtensions.h"

namespace Kwex::Valdor {

void Describe(TypeBuilder<KineWind::SDFShape>& type)
{
    type.Name("Kwex.Valdor.KineWind.SDFShape");
    type.Value<KineWind::SDFShape::Sphere>();
    type.Value<KineWind::SDFShape::Donut_Yaxis>();
}

void KineWind::Describe(TypeBuilder<KineWind>& type)
{
    type.Name("Kwex.Valdor.KineWind");
    type.Base<Component>();
    type.Base<IMover>();
    type.Member("WindForce", &KineWind::WindForce);
    type.Member("WindForceVariance", &KineWind::WindForceVariance);
    type.Member("RadiusMultiplier", &KineWind::RadiusMultiplier);
    type.Member("DistanceMultiplier", &KineWind::DistanceMultiplier);
    type.Member("HeightThreshold", &KineWind::HeightThreshold);
    type.Member("Offset", &KineWind::Offset);
    type.Required("Falloff", &KineWind::Falloff);
    type.Member("SourceShape", &KineWind::SourceShape);
}
LIST_TYPE(KineWind);

void KineWind::OnTriggerStay(const Touch& touch)
{
    if (!touch.OtherBody)
        return;
    const Vector3 fromSource = touch.Other.Owner().Position() - (Owner().Position() + Offset);
    // Drawn anew for each touch: 10 with a variance of 2 gives 8 to 12. A variance above the force
    // can turn the push into a pull.
    const float force = WindForce + Random::Range(-WindForceVariance, WindForceVariance);
    touch.OtherBody->AddForce(Normalised(fromSource) * force * Falloff.Evaluate(Closeness(fromSource)));
}

float KineWind::Closeness(Vector3 fromSource) const
{
    const Vector3 scale = Owner().LocalScale();
    switch (SourceShape) {
    case SDFShape::Sphere:
        // With a scale of 10 and a multiplier of 1, a distance of 4 gives 0.6, and 10 or more
        // gives 0.
        return scale.y == 0 ? 0 : 1 - std::min(glm::length(fromSource) * DistanceMultiplier / scale.y, 1.f);
    case SDFShape::Donut_Yaxis: {
        // The ring's radius comes from the scale: x 3 and z 4 make 5. Height only cuts off and
        // doesn't fade.
        const float fromRing = std::abs(glm::length(ZeroY(fromSource)) - glm::length(ZeroY(scale)) * RadiusMultiplier);
        return std::abs(fromSource.y) >= HeightThreshold ? 0 : 1 - std::min(fromRing * DistanceMultiplier, 1.f);
    }
    }
    throw ArgumentError("SDFShape is not supported");
}

} // namespace Kwex::Valdor
