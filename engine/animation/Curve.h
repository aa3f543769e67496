#pragma once

#include <vector>

namespace Orbis {

template <class T>
class TypeBuilder;

/// A point of a curve, with the slopes by which the line arrives and leaves.
struct CurveKey {
    static void Describe(TypeBuilder<CurveKey>& type);

    float Time = 0;
    float Value = 0;
    float InSlope = 0;
    float OutSlope = 0;
};

/// What a curve does beyond its first and last key.
enum class CurveEnds { Hold, Repeat, Swing };
void Describe(TypeBuilder<CurveEnds>& type);

/// How a curve gets from key to key.
enum class CurveJoin {
    Slopes, ///< by the slopes of the keys; without any, it rests at each key
    Smooth, ///< flows through the keys and never overshoots them
    Straight,
    Steps ///< keeps a key's value until the next
};
void Describe(TypeBuilder<CurveJoin>& type);

/// A number for every x; keys stand in rising time. Content may write just a number, or the points that it flows through:
/// [[0, 0], [0.3, 1], [1, 0]].
struct Curve {
    static void Describe(TypeBuilder<Curve>& type);

    static Curve Constant(float value);
    static Curve Linear(float fromTime, float fromValue, float toTime, float toValue);

    bool IsEmpty() const { return Keys.empty(); }

    /// 0 without keys.
    float Evaluate(float time) const;

    std::vector<CurveKey> Keys;
    CurveJoin Join = CurveJoin::Slopes;
    CurveEnds Before = CurveEnds::Hold;
    CurveEnds After = CurveEnds::Hold;
};

} // namespace Orbis
