/*
 * Turns calls on a tween handle into changes of the TweenState behind it, and asks the engine's
 * Tweens list where more than one tween is concerned. The constructor enters the state there, and
 * the frame loop advances it from then on. The setters are const because they write to the state
 * that copies share, not to the handle, which they return so that calls can be chained.
 */
#include "engine/animation/Tween.h"

#include "engine/animation/Tweens.h"
#include "engine/host/Engine.h"
#include "engine/tasks/Tasks.h"

#include <algorithm>

namespace Orbis {

Tween::Tween(Ref<TweenState> state) : State(std::move(state))
{
    Engine::Get<Tweens>().Add(State);
}

void Tween::KillAll(int id)
{
    Engine::Get<Tweens>().Kill(id);
}

int Tween::ActiveCount()
{
    return Engine::Get<Tweens>().ActiveCount();
}

Tween Tween::SetEase(Ease ease) const
{
    if (IsActive())
        State->Easing = ease;
    return *this;
}

Tween Tween::SetEase(Curve curve) const
{
    if (IsActive())
        State->EasingCurve = std::move(curve);
    // EasedShare looks at the curve only while Easing is Custom, so a later SetEase(Ease) puts the
    // curve out of use without clearing it.
    return SetEase(Ease::Custom);
}

Tween Tween::SetDelay(float seconds) const
{
    if (CanChangeTiming())
        State->Delay = std::max(seconds, 0.0f);
    return *this;
}

Tween Tween::SetLoops(int count) const
{
    // A stored 0 would never meet the end test in RunPasses, which wants Loops above 0. Negative
    // counts stay as they are and mean endless.
    if (CanChangeTiming())
        State->Loops = count == 0 ? 1 : count;
    return *this;
}

Tween Tween::SetId(int id) const
{
    if (IsActive())
        State->Id = id;
    return *this;
}

Tween Tween::OnUpdate(std::function<void()> callback) const
{
    if (IsActive())
        State->Updated = std::move(callback);
    return *this;
}

Tween Tween::OnComplete(std::function<void()> callback) const
{
    if (IsActive())
        State->Completed = std::move(callback);
    return *this;
}

Tween Tween::Play() const
{
    if (IsActive())
        State->IsPaused = false;
    return *this;
}

Tween Tween::Pause() const
{
    if (IsActive())
        State->IsPaused = true;
    return *this;
}

void Tween::Complete() const
{
    const Ref<TweenState> state = State; // a callback may overwrite this handle
    if (IsActive() && !state->IsInSequence)
        state->Complete();
}

void Tween::Kill() const
{
    if (State)
        State->Kill();
}

float Tween::Duration() const
{
    return State ? static_cast<float>(State->Length()) : 0;
}

Task<> Tween::Wait() const
{
    if (!IsActive())
        return CompletedTask();
    // Waiters share one source, so only the first of them enters a part again.
    if (!State->Ended) {
        State->Ended.emplace();
        if (State->IsInSequence)
            Engine::Get<Tweens>().Add(State); // it keeps an eye on parts only while somebody waits
    }
    return State->Ended->Task();
}

bool Tween::CanChangeTiming() const
{
    // Only an active part throws; an empty or ended handle gives false, and the setters then skip
    // the change.
    if (IsActive() && State->IsInSequence)
        throw InvalidOperationError("Set a tween's delay and loops before it is put into a sequence.");
    return IsActive();
}

} // namespace Orbis
