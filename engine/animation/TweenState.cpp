/*
 * Maps elapsed time to passes and shows the value that belongs to it. AdvanceTo takes off the
 * delay, lets RunPasses call Show and Rewind, then runs Updated and, after the last pass,
 * Completed. Completion or a kill moves Status away from None, and only Restart sets it back.
 */
#include "engine/animation/TweenState.h"

#include "engine/base/Console.h"

#include <algorithm>

namespace Orbis {

double TweenState::Length() const
{
    // A delay of 0.5, a pass of 2 and 3 loops give 6.5; with Loops at -1 the same tween gives 2.5.
    return Delay + PassLength * std::max(Loops, 1);
}

void TweenState::AdvanceTo(double time)
{
    // A setter or Updated callback that calls Complete comes back here while IsAdvancing is set
    // and returns, so passes don't nest.
    if (!IsActive() || IsAdvancing || time + Tolerance < Delay)
        return;

    IsBegun = true;
    IsAdvancing = true;
    bool isAtEnd = false;
    try {
        isAtEnd = RunPasses(time - Delay);
    } catch (...) {
        Kill(); // a setter that failed would fail again in every frame
        Console::Report(std::current_exception());
    }
    if (Updated && IsActive())
        Guard(Updated);
    IsAdvancing = false;

    if (!isAtEnd || !IsActive())
        return;
    Status = Outcome::Completed;
    if (Completed)
        Guard(Completed);
}

bool TweenState::RunPasses(double time)
{
    while (IsActive()) {
        // With passes of 2, 3 loops and a time of 4.5 in one step, the first two passes are shown
        // to their end and rewound, and the third is shown at 0.5.
        const double timeInPass = time - Pass * PassLength;
        if (timeInPass + Tolerance < PassLength) {
            Show(std::max(timeInPass, 0.0));
            break;
        }
        Show(PassLength);
        if (++Pass >= Loops && Loops > 0)
            return true;
        if (IsActive())
            Rewind();
        if (Loops < 0 && PassLength <= Tolerance)
            break; // endless and without length: one pass a frame
    }
    return false;
}

void TweenState::Complete()
{
    if (Loops < 0)
        Loops = Pass + 1;
    IsPaused = false;
    Elapsed = Length(); // from one of its own callbacks this takes effect in the next frame
    AdvanceTo(Elapsed);
}

void TweenState::Kill()
{
    if (Status == Outcome::None)
        Status = Outcome::Killed;
}

void TweenState::Restart()
{
    if (Status == Outcome::Killed || Owner.IsGone())
        return;
    Status = Outcome::None;
    Pass = 0;
    Rewind();
}

void TweenState::Release()
{
    Kill();
    Updated = nullptr;
    Completed = nullptr;
    EndWait();
}

void TweenState::EndWait()
{
    // Ended is emptied before the waiters go on, so one that waits again doesn't meet the old
    // source.
    if (const auto ended = std::exchange(Ended, std::nullopt))
        ended->TrySet();
}

float TweenState::EasedShare(double timeInPass) const
{
    // A pass of length 0 gives 1 here, without a division by zero.
    const float time = timeInPass < PassLength ? static_cast<float>(timeInPass / PassLength) : 1;
    return Easing == Ease::Custom && !EasingCurve.IsEmpty() ? EasingCurve.Evaluate(time) : Evaluate(Easing, time);
}

} // namespace Orbis
