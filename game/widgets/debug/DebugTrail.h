#pragma once
#include "engine/base/Colour.h"
#include "game/Valdor.h"

#include <array>

namespace Kwex::Valdor {

/// Four shades of one hue: light, dark, bright, dark.
class TrailColorSet {
public:
    explicit TrailColorSet(Colour colour) { SetBaseColor(colour); }

    Colour BaseColor() const { return Base; }
    void SetBaseColor(Colour colour);
    Colour GetByIdx(int index) const { return Shades[std::size_t(index) % Shades.size()]; }

    /// The colour's hue alone counts.
    static Colour SetSaturationValue(Colour colour, float saturation, float value);

private:
    Colour Base;
    std::array<Colour, 4> Shades;
};

/// Draws a way in pieces. The hue tells what was going on, and the shade changes with each piece, so that steps can be counted.
class DebugTrail {
public:
    enum State { Plain, Grounded, Linear, NewKey, Airborne, Hermite };

    explicit DebugTrail(float duration = 10);

    Colour GetColor(State state);
    void DrawLine(Vector3 start, Vector3 end, State state);

private:
    std::array<TrailColorSet, 6> Colors;
    float Duration;
    int CurrentIndex = -1;
};

} // namespace Kwex::Valdor
