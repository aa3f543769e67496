#include "game/widgets/debug/DebugTrail.h"

#include "engine/graphics/DebugLines.h"

namespace Kwex::Valdor {

void TrailColorSet::SetBaseColor(Colour colour)
{
    Base = colour;
    const Colour dark = SetSaturationValue(colour, 0.9f, 0.15f);
    Shades = {SetSaturationValue(colour, 0.5f, 1), dark, SetSaturationValue(colour, 0.85f, 1), dark};
}

Colour TrailColorSet::SetSaturationValue(Colour colour, float saturation, float value)
{
    const float least = std::min({colour.R, colour.G, colour.B});
    const float range = std::max({colour.R, colour.G, colour.B}) - least;
    // A hue is its colour stretched from 0 to 1. Grey has none, and counts as red.
    const Vector3 hue = range > 0 ? (Vector3(colour.ToVector()) - least) / range : Vector3(1, 0, 0);
    return Colour::FromVector({glm::mix(Vector3(1), hue, saturation) * value, 1});
}

DebugTrail::DebugTrail(float duration)
    : Colors{TrailColorSet({0, 0, 1}), TrailColorSet({0, 1, 0}), TrailColorSet({1, 0, 0}), TrailColorSet({0, 1, 1}),
          TrailColorSet({1, 0, 1}), TrailColorSet(Colour::FromHex(0xFFEB04))},
      Duration(duration)
{
}

Colour DebugTrail::GetColor(State state)
{
    CurrentIndex = (CurrentIndex + 1) % 4;
    return Colors[state].GetByIdx(CurrentIndex);
}

void DebugTrail::DrawLine(Vector3 start, Vector3 end, State state)
{
    DebugLines::Line(start, end, GetColor(state), Duration);
}

} // namespace Kwex::Valdor
