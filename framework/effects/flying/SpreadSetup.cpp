/*
 * Scatters positions at random around an object, in a share of its rectangle or in a slice of a
 * ring, and tries to keep them apart. `GetPositionList` asks for one position at a time and passes
 * along those already chosen; each request draws several candidates and keeps the best. The setup
 * itself is not changed by any of this.
 */
#include "framework/effects/flying/SpreadSetup.h"

#include "engine/base/Random.h"
#include "engine/base/TypeBuilder.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/Rectangle.h"

namespace Kwex::Tamber {

namespace {

// Bounds the work where there is no room: a crowded area costs at most six draws for each position
// instead of looping on.
constexpr int Candidates = 6;
// In world units, like the positions it is compared with.
constexpr float WantedDistance = 10;

// The clamp keeps positions inside the rectangle: a limit of 1.4 counts as 1.
float DrawShare(float least, float most)
{
    return Random::Range(glm::clamp(least, 0.f, 1.f), glm::clamp(most, 0.f, 1.f));
}

} // namespace

void Describe(TypeBuilder<SpreadType>& type)
{
    type.Name("Kwex.Tamber.Kelto.VoraFx.Controller.spreadType");
    type.Value<SpreadType::Center>();
    type.Value<SpreadType::RectArea>();
    type.Value<SpreadType::Circle>();
}

void SpreadSetup::Describe(TypeBuilder<SpreadSetup>& type)
{
    type.Name("Kwex.Tamber.Kelto.VoraFx.Controller.SpreadSetup");
    type.Member("SpreadType", &SpreadSetup::SpreadType);
    type.Member("MinAreaX", &SpreadSetup::MinAreaX);
    type.Member("MaxAreaX", &SpreadSetup::MaxAreaX);
    type.Member("MinAreaY", &SpreadSetup::MinAreaY);
    type.Member("MaxAreaY", &SpreadSetup::MaxAreaY);
    type.Member("InnerRadius", &SpreadSetup::InnerRadius);
    type.Member("OuterRadius", &SpreadSetup::OuterRadius);
    type.Member("AngleSlice", &SpreadSetup::AngleSlice);
    type.Member("AngleOffset", &SpreadSetup::AngleOffset);
}

std::vector<Vector3> SpreadSetup::GetPositionList(int count, const SceneObject& object, float scale) const
{
    std::vector<Vector3> positions;
    // Each position sees only the ones before it, so the first is unconstrained and later ones
    // have to fit in.
    for (int index = 0; index < count; index++)
        positions.push_back(GetPositionSpread(object, scale, positions));
    return positions;
}

/// The first candidate that is far enough from all that are taken, or else the loneliest.
Vector3 SpreadSetup::GetPositionSpread(const SceneObject& object, float scale, const std::vector<Vector3>& taken) const
{
    Vector3 best{0};
    float bestDistance = 0;
    for (int tried = 0; tried < Candidates && bestDistance < WantedDistance; tried++) {
        const Vector3 candidate = GetPositionBySpreadType(object, scale);
        // Starting from the wanted distance caps the score at 10. With nothing taken yet, the
        // first candidate therefore scores 10 and ends the search.
        float nearest = WantedDistance;
        for (const Vector3& other : taken)
            nearest = std::min(nearest, glm::distance(other, candidate));
        // Equality must count: when each candidate falls on a taken spot, as with Center, the
        // distance is 0, and a strict comparison would leave `best` at the world's origin.
        if (nearest >= bestDistance) {
            best = candidate;
            bestDistance = nearest;
        }
    }
    return best;
}

// Center, and an object without a rectangle, fall through both branches to the object's own
// position.
Vector3 SpreadSetup::GetPositionBySpreadType(const SceneObject& object, float scale) const
{
    const Rectangle* const place = Rectangle::Of(object);
    if (place && SpreadType == Tamber::SpreadType::RectArea) {
        const float across = DrawShare(MinAreaX, MaxAreaX);
        const float up = DrawShare(MinAreaY, MaxAreaY);
        // Worked out in the object's own space: corner (-50, -20), size (100, 40) and shares 0.25
        // and 0.5 give (-25, 0). `ToWorld` then does the scaling, so `scale` is not used here.
        return object.ToWorld({place->Area().Corner() + place->Size() * Vector2{across, up}, 0});
    }
    if (place && SpreadType == Tamber::SpreadType::Circle) {
        // The radius is drawn evenly, not by area, so icons lie denser towards the inner edge.
        const float radius = Random::Range(InnerRadius, OuterRadius) * scale;
        // An offset of 90 with a slice of 180 covers 90 to 270 degrees, the left half.
        const float angle = glm::radians(Random::Range(AngleOffset, AngleOffset + AngleSlice));
        const Canvas* const canvas = place->RootCanvas();
        // The ring follows the rotation of the root canvas, not that of the object; without a
        // canvas it lies in the world's XY plane.
        const Quaternion plane = canvas ? canvas->Owner().Rotation() : NoRotation;
        return object.Position() + plane * Vector3{std::cos(angle), std::sin(angle), 0} * radius;
    }
    return object.Position();
}

} // namespace Kwex::Tamber
