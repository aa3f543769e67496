/*
 * Works out one scroll offset over time, from a finger, a goal or leftover speed. Drag moves
 * Offset directly and adds up the distance, which Advance turns into Speed while the axis is held.
 * Once released, Advance either nears Goal or lets Speed fade, and pulls the offset back from
 * beyond an end. Range and IsElastic are set from outside and must be current before a call that
 * clamps.
 */
#include "engine/widgets/ScrollAxis.h"

#include <algorithm>
#include <cmath>

namespace Orbis {

namespace {

// Halvings a second.
constexpr float Friction = 3.5f;
constexpr float FrictionBeyondEnd = 40;
// Halvings a second as well, but of the distance to the goal: after 0.1 s about 29 of 100 units
// are left.
constexpr float Pull = 18;

// Halving alone would not reach zero, so below this the speed is cut off and IsMoving can turn
// false.
constexpr float SlowestSpeed = 8;
constexpr float RushingSpeed = 300;
constexpr float NearEnough = 0.25f;

} // namespace

float ScrollAxis::Inside(float offset) const
{
    return std::clamp(offset, 0.f, Range);
}

void ScrollAxis::Grab()
{
    Stop();
    IsHeld = true;
}

void ScrollAxis::Drag(float by, float reach)
{
    const float before = Offset;
    const float next = Offset + by;
    if (!IsElastic || reach <= 0) {
        Offset = Inside(next);
    } else {
        // Only the part of the step that leads further out meets resistance.
        const float wasBeyond = (next - Inside(next)) * (Offset - Inside(Offset)) > 0 ? std::abs(Offset - Inside(Offset)) : 0;
        const float further = std::abs(next - Inside(next)) - wasBeyond;
        // Nears reach without passing it. From an end with a reach of 200, a pull of 100 gives
        // about 44 and another 100 about 79. Splitting a pull into smaller steps gives the same
        // result.
        const float beyond = reach - (reach - wasBeyond) * std::exp(-further / (2 * reach));
        Offset = further > 0 ? Inside(next) + std::copysign(beyond, by) : next;
    }
    Dragged += Offset - before;
}

void ScrollAxis::JumpTo(float offset)
{
    Stop();
    Offset = Inside(offset);
}

void ScrollAxis::GlideTo(float offset)
{
    Stop();
    Goal = Inside(offset);
}

void ScrollAxis::Stop()
{
    Speed = 0;
    Dragged = 0;
    Goal.reset();
}

bool ScrollAxis::IsRushing() const
{
    return !IsHeld && std::abs(Speed) > RushingSpeed;
}

void ScrollAxis::Advance(float seconds)
{
    if (seconds <= 0)
        return;
    if (IsHeld) {
        // Smoothed over a few frames, as the last move before lifting is often a tremble.
        Speed = std::lerp(Speed, Dragged / seconds, std::min(seconds * 20, 1.f));
        // A finger that rests adds nothing, so Speed fades frame by frame and lifting it after a
        // pause flings little.
        Dragged = 0;
        return;
    }
    if (Goal) {
        // Clamped again each frame, as Range may have shrunk since the glide began.
        Approach(Inside(*Goal), seconds);
        if (Offset == Inside(*Goal))
            Goal.reset();
        return;
    }
    const bool isBeyond = Offset != Inside(Offset);
    Speed *= std::exp2(-seconds * (isBeyond ? FrictionBeyondEnd : Friction));
    if (std::abs(Speed) < SlowestSpeed)
        Speed = 0;
    Offset += Speed * seconds;
    if (!IsElastic && Offset != Inside(Offset))
        JumpTo(Offset);
    else if (isBeyond)
        Approach(Inside(Offset), seconds);
}

void ScrollAxis::Approach(float goal, float seconds)
{
    Offset = std::lerp(goal, Offset, std::exp2(-seconds * Pull));
    if (std::abs(Offset - goal) < NearEnough)
        Offset = goal;
}

} // namespace Orbis
