#pragma once
#include <optional>

namespace Orbis {

/// How a list moves along one axis: it follows a finger, gives way beyond its ends, glides out and springs back.
/// Offsets run from 0 to `Range`.
class ScrollAxis {
public:
    float Offset = 0;
    float Range = 0;
    bool IsElastic = true;

    /// Stops whatever moves it; the ends don't pull until `Release`.
    void Grab();
    /// `reach` is how far beyond an end the longest pull gets.
    void Drag(float by, float reach);
    void Release() { IsHeld = false; }

    /// At once, within the ends.
    void JumpTo(float offset);
    /// Fast at first, then slower, within the ends.
    void GlideTo(float offset);
    /// Counts from where a glide would end, so that quick turns of a wheel add up.
    void GlideBy(float distance) { GlideTo(Goal.value_or(Offset) + distance); }
    void Stop();

    void Advance(float seconds);
    bool IsMoving() const { return Speed != 0 || Goal || Offset != Inside(Offset); }
    /// Fast enough that a touch means "stop", not "this row".
    bool IsRushing() const;

private:
    float Inside(float offset) const;
    void Approach(float goal, float seconds);

    float Speed = 0;
    float Dragged = 0; // since the last frame
    std::optional<float> Goal;
    bool IsHeld = false;
};

} // namespace Orbis
