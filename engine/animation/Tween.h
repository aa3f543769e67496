#pragma once

#include "engine/animation/TweenState.h"
#include "engine/base/Colour.h"
#include "engine/tasks/Task.h"

#include <cmath>
#include <type_traits>

namespace Orbis {

/// Handle to a change over time. Copies mean the same tween; dropping them doesn't stop it. An empty handle, or that of a
/// tween that has ended, takes every call and does nothing.
///
/// A tween plays from the next tween phase on, in game time and on inactive objects too. It reads its start value when it
/// begins, after its delay, and is killed with its owner, so its functions may capture the owner by reference.
///
///     Grow = TweenScale(Owner(), Vector3(1), 0.3f).SetEase(Ease::OutBack).OnComplete([this] { Show(); });
///
/// Ready-made targets: ObjectTweens.h, CanvasTweens.h, PictureTweens.h, and TweenVolume in AudioSource.h.
class Tween {
public:
    static constexpr int Endless = -1;

    Tween() = default;

    /// An int, float, vector, rotation or colour from what `get()` gives to `end`; each value on the way goes to `set(value)`.
    template <class Get, class Set, class Value = std::remove_cvref_t<std::invoke_result_t<Get>>>
    static Tween To(TweenOwner owner, Get get, Set set, std::type_identity_t<Value> end, float seconds)
    {
        return Along(
            owner, std::move(get),
            [set = std::move(set), end](const Value& start, float share) mutable { set(Between(start, end, share)); }, seconds);
    }

    /// For any other way: `show(start, share)` gets what `get()` gave at the beginning, and the eased share of the time.
    template <class Get, class Show>
    static Tween Along(TweenOwner owner, Get get, Show show, float seconds)
    {
        using State = ValueTweenState<std::remove_cvref_t<std::invoke_result_t<Get>>, Get, Show>;
        return Tween(MakeRef<State>(owner, seconds > 0 ? seconds : 0, std::move(get), std::move(show)));
    }

    /// Kills all tweens and sequences of that id that are not inside a sequence.
    static void KillAll(int id);

    /// Playing or paused; a sequence counts as one.
    static int ActiveCount();

    /// OutQuad unless set.
    Tween SetEase(Ease ease) const;
    /// By a curve over the time 0 to 1; an empty one is linear.
    Tween SetEase(Curve curve) const;

    /// Waits once, before the first loop. This and SetLoops come before the tween is put into a sequence.
    Tween SetDelay(float seconds) const;
    /// How often it plays in all, each time from its start; 0 counts as 1.
    Tween SetLoops(int count) const;
    Tween SetId(int id) const;

    /// After each change.
    Tween OnUpdate(std::function<void()> callback) const;
    /// After the last loop; never if killed.
    Tween OnComplete(std::function<void()> callback) const;

    /// Inside a sequence, only the sequence decides about these three.
    Tween Play() const;
    Tween Pause() const;
    /// Jumps to the end, through all callbacks on the way. An endless one ends with its present loop.
    void Complete() const;

    /// Stops where it is.
    void Kill() const;

    /// Neither completed nor killed.
    bool IsActive() const { return State && State->IsActive(); }
    bool IsPlaying() const { return IsActive() && !State->IsPaused; }
    bool IsCompleted() const { return State && State->IsCompleted(); }

    /// With delay and loops; an endless one counts as one pass.
    float Duration() const;

    /// Ends on completion and on kill, in a tween phase and never inside the call to Kill: whoever replaces an animation has
    /// started the new one by then.
    Task<> Wait() const;

protected:
    /// Enters the state in the running engine.
    explicit Tween(Ref<TweenState> state);

private:
    friend class Sequence;

    template <class Value>
    static Value Between(const Value& start, const Value& end, float share)
    {
        if (share == 1)
            return end;
        if constexpr (std::is_integral_v<Value>)
            return static_cast<Value>(std::llround(std::lerp(double(start), double(end), double(share))));
        else if constexpr (std::is_same_v<Value, Colour>)
            return Lerp(start, end, share);
        else if constexpr (std::is_same_v<Value, Quaternion>)
            return glm::slerp(start, end, share);
        else
            return start + (end - start) * share;
    }

    bool CanChangeTiming() const;

    Ref<TweenState> State;
};

} // namespace Orbis
