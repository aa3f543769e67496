/*
 * Turns a list of keys into a number for any time. Evaluate first brings a time outside the keys
 * back between them, then finds the two keys around it and joins their values in the way that Join
 * names. The search and the divisions rely on keys in rising time; the short form is checked for
 * that while it is read, but keys set directly are not checked here.
 */
#include "engine/animation/Curve.h"

#include "engine/base/Authored.h"
#include "engine/base/Maths.h"
#include "engine/base/TypeBuilder.h"

#include <algorithm>
#include <cmath>

namespace Orbis {

namespace {

// Repeat keeps the fraction of the turns, and floor makes that work before the first key too. With
// keys from 0 to 2, time 5 is 2.5 turns and becomes 1, and time -0.5 is -0.25 turns and becomes
// 1.5.
float BringInside(float time, float first, float last, CurveEnds ends)
{
    const float length = last - first;
    // One key, or keys all at one time, leave no length to divide by. The unchanged time then gets
    // the nearest end's value in Evaluate.
    if (ends == CurveEnds::Hold || length <= 0)
        return time;
    const float turns = (time - first) / length;
    if (ends == CurveEnds::Repeat)
        return first + (turns - std::floor(turns)) * length;
    // The remainder by 2 lies between -1 and 1, and its size runs up and down again: 1.25 turns
    // give -0.75, so the time stands at 0.75 of the length on its way back.
    return first + std::abs(std::remainder(turns, 2.0f)) * length;
}

float SlopeBetween(const CurveKey& from, const CurveKey& to)
{
    // Two keys at the same time are a jump, which counts as flat instead of dividing by 0.
    return to.Time > from.Time ? (to.Value - from.Value) / (to.Time - from.Time) : 0;
}

/// The harmonic mean of the slopes on both sides is the steepest that keeps the line between its keys.
float SmoothSlope(const std::vector<CurveKey>& keys, std::size_t index)
{
    const std::size_t last = keys.size() - 1;
    // Needs two keys or more. The first and last key have a neighbour on one side only and take
    // that side's slope.
    const float before = index > 0 ? SlopeBetween(keys[index - 1], keys[index]) : SlopeBetween(keys[0], keys[1]);
    const float after = index < last ? SlopeBetween(keys[index], keys[index + 1]) : before;
    // Slopes of 1 and 3 give 1.5. Where the line turns round or is flat on one side, the product
    // is not positive and the key gets slope 0, so a peak stays the highest point.
    return before * after > 0 ? 2 * before * after / (before + after) : 0;
}

Curve ReadShortForm(const Authored& text)
{
    if (text.IsNumber())
        return Curve::Constant(text.Number());
    Curve curve{.Join = CurveJoin::Smooth};
    for (const Authored& point : text.Items()) {
        const Vector2 place = point.Vector<2>();
        // Equal times pass and make a jump; at that very time the later key counts.
        if (!curve.IsEmpty() && place.x < curve.Keys.back().Time)
            point.Fail("a time that is not before the key in front");
        curve.Keys.push_back({place.x, place.y});
    }
    return curve;
}

} // namespace

Curve Curve::Constant(float value)
{
    return {.Keys = {{.Value = value}}};
}

Curve Curve::Linear(float fromTime, float fromValue, float toTime, float toValue)
{
    return {.Keys = {{fromTime, fromValue}, {toTime, toValue}}, .Join = CurveJoin::Straight};
}

float Curve::Evaluate(float time) const
{
    if (Keys.empty())
        return 0;
    const float first = Keys.front().Time;
    const float last = Keys.back().Time;
    if (time < first || time > last)
        time = BringInside(time, first, last, time < first ? Before : After);

    // The first key strictly later than the time, so next->Time is above from.Time and the length
    // below is never 0.
    const auto next = std::ranges::find_if(Keys, [time](const CurveKey& key) { return key.Time > time; });
    if (next == Keys.begin())
        return Keys.front().Value;
    if (next == Keys.end())
        return Keys.back().Value;

    const auto index = static_cast<std::size_t>(next - Keys.begin());
    const CurveKey& from = Keys[index - 1];
    const float length = next->Time - from.Time;
    const float share = (time - from.Time) / length;
    if (Join == CurveJoin::Steps)
        return from.Value;
    if (Join == CurveJoin::Straight)
        return std::lerp(from.Value, next->Value, share);

    const float leaving = Join == CurveJoin::Smooth ? SmoothSlope(Keys, index - 1) : from.OutSlope;
    const float arriving = Join == CurveJoin::Smooth ? SmoothSlope(Keys, index) : next->InSlope;
    const float rest = 1 - share;
    const float resting = std::lerp(from.Value, next->Value, share * share * (3 - 2 * share));
    // A cubic: the resting line plus what the slopes add, which is 0 at both keys. From (0, 0) to
    // (1, 1) with slopes of 1, a share of 0.25 gives 0.15625 + 0.09375 = 0.25, a straight line.
    return resting + length * share * rest * (rest * leaving - share * arriving);
}

void Curve::Describe(TypeBuilder<Curve>& type)
{
    type.Name("Orbis.Curve");
    type.ShortForm(&ReadShortForm);
    type.Member("Keys", &Curve::Keys);
    type.Member("Join", &Curve::Join);
    type.Member("Before", &Curve::Before);
    type.Member("After", &Curve::After);
}

void CurveKey::Describe(TypeBuilder<CurveKey>& type)
{
    type.Name("Orbis.CurveKey");
    type.Member("Time", &CurveKey::Time);
    type.Member("Value", &CurveKey::Value);
    type.Member("InSlope", &CurveKey::InSlope);
    type.Member("OutSlope", &CurveKey::OutSlope);
}

void Describe(TypeBuilder<CurveEnds>& type)
{
    type.Name("Orbis.CurveEnds");
    type.Value<CurveEnds::Hold>();
    type.Value<CurveEnds::Repeat>();
    type.Value<CurveEnds::Swing>();
}

void Describe(TypeBuilder<CurveJoin>& type)
{
    type.Name("Orbis.CurveJoin");
    type.Value<CurveJoin::Slopes>();
    type.Value<CurveJoin::Smooth>();
    type.Value<CurveJoin::Straight>();
    type.Value<CurveJoin::Steps>();
}

} // namespace Orbis
