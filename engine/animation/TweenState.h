#pragma once

#include "engine/animation/Curve.h"
#include "engine/animation/Ease.h"
#include "engine/base/Ref.h"
#include "engine/objects/ObjectRef.h"
#include "engine/tasks/TaskSource.h"

#include <functional>
#include <optional>

namespace Orbis {

/// The object or component that a tween ends with. With nullptr it has none, and only Kill or its own end stops it.
class TweenOwner {
public:
    TweenOwner(Object& owner) : Owner(owner), IsSet(true) {}
    TweenOwner(std::nullptr_t) {}

    bool IsGone() const { return IsSet && !Owner; }

private:
    ObjectRef<Object> Owner;
    bool IsSet = false;
};

/// What stands behind the handles Tween and Sequence: a stretch of time that is passed through once or more.
/// On its own it is a pause with a callback at its end.
class TweenState : public Shared {
public:
    /// Sums of frame times miss the round numbers that people write by a little.
    static constexpr double Tolerance = 1e-5;

    TweenState(TweenOwner owner, double passLength) : PassLength(passLength), Owner(owner) {}

    bool IsActive() const { return Status == Outcome::None && !Owner.IsGone(); }
    bool IsCompleted() const { return Status == Outcome::Completed; }
    bool HasBegun() const { return IsBegun; }

    /// With the delay and all loops; an endless one counts as one pass.
    double Length() const;

    /// For a tween that is in no sequence.
    void Advance(double seconds) { AdvanceTo(Elapsed += seconds); }

    /// Time only goes forward, until Restart. It counts from before the delay.
    void AdvanceTo(double time);

    void Complete();
    void Kill();

    /// For the next loop of the sequence around it; shows the start value again. What was killed stays so.
    void Restart();

    /// Lets go of callbacks and children, which may hold a handle to this, and continues whoever waits.
    /// Never while one of its callbacks runs.
    virtual void Release();
    void EndWait();

    double PassLength;
    double Delay = 0;
    int Loops = 1;
    std::optional<int> Id;
    bool IsPaused = false;
    bool IsInSequence = false;
    Ease Easing = Ease::OutQuad;
    Curve EasingCurve;
    std::function<void()> Updated;
    std::function<void()> Completed;
    std::optional<TaskSource<>> Ended;

protected:
    /// The time is PassLength itself at the end of each pass.
    virtual void Show(double /*timeInPass*/) {}
    virtual void Rewind() {}

    float EasedShare(double timeInPass) const;

private:
    enum class Outcome { None, Completed, Killed };

    /// True when the last pass has ended.
    bool RunPasses(double time);

    TweenOwner Owner;
    double Elapsed = 0;
    int Pass = 0;
    Outcome Status = Outcome::None;
    bool IsBegun = false;
    bool IsAdvancing = false;
};

/// Reads the start value on its first showing, and keeps it for later loops.
template <class Value, class Read, class Write>
class ValueTweenState final : public TweenState {
public:
    ValueTweenState(TweenOwner owner, float seconds, Read read, Write write)
        : TweenState(owner, seconds), Functions(std::in_place, std::move(read), std::move(write))
    {
    }

    void Release() override
    {
        Functions.reset();
        TweenState::Release();
    }

private:
    void Show(double timeInPass) override
    {
        if (!Start)
            Start = Functions->first();
        Functions->second(*Start, EasedShare(timeInPass));
    }

    void Rewind() override
    {
        if (Start)
            Functions->second(*Start, 0.0f);
    }

    std::optional<std::pair<Read, Write>> Functions;
    std::optional<Value> Start;
};

} // namespace Orbis
