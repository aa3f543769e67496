#pragma once

#include "engine/animation/Tween.h"

namespace Orbis {

/// A tween made of tweens, callbacks and other sequences, each at a time of its own. Time 0 comes after the start delay.
/// It is filled before it begins; pause it to fill it over several frames.
///
/// What stands at the same time runs in the order it was put in. An endless tween inside counts as one pass; one that is killed
/// drops out and the rest goes on. Each loop starts again from the values that the first one read.
class Sequence : public Tween {
public:
    Sequence() = default;

    static Sequence Create(TweenOwner owner);

    /// The tween must not have begun, and plays only here from now on.
    Sequence Insert(float time, const Tween& tween) const;
    Sequence InsertCallback(float time, std::function<void()> callback) const;

    /// At the present end.
    Sequence Append(const Tween& tween) const;
    Sequence AppendCallback(std::function<void()> callback) const;
    Sequence AppendInterval(float seconds) const;

private:
    explicit Sequence(Ref<TweenState> state) : Tween(std::move(state)) {}

    void Add(double time, Ref<TweenState> part) const;
    float End() const;
};

} // namespace Orbis
