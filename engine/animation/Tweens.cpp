/*
 * Drives the entered tweens: in the tween phase, Run advances those that are neither paused nor
 * parts of a sequence by the frame's game time, then ReleaseEnded clears the list. Kill only marks
 * states and leaves the list as it is, so a callback may call it while Run is under way.
 */
#include "engine/animation/Tweens.h"

#include "engine/base/Console.h"
#include "engine/tasks/Clock.h"

#include <algorithm>

namespace Orbis {

void Tweens::Kill(int id)
{
    for (const Ref<TweenState>& tween : Entered)
        if (tween->Id == id && !tween->IsInSequence)
            tween->Kill();
}

int Tweens::ActiveCount() const
{
    return static_cast<int>(
        std::ranges::count_if(Entered, [](const auto& tween) { return tween->IsActive() && !tween->IsInSequence; }));
}

void Tweens::Run(FramePhase phase)
{
    if (phase != FramePhase::Tweens)
        return;
    const double seconds = Clock::Current().GameFrame().TotalSeconds();
    // The count is fixed first and the list walked by index, because callbacks may add tweens and
    // so move its storage; the states themselves stay in place.
    for (std::size_t index = 0, count = Entered.size(); index < count; ++index)
        if (TweenState& tween = *Entered[index]; !tween.IsPaused && !tween.IsInSequence)
            tween.Advance(seconds);
    ReleaseEnded();
}

/// Who waited goes on inside Release and may make new tweens, so the list is in order by then.
void Tweens::ReleaseEnded()
{
    // A part that nobody waits for is dropped, as Run doesn't advance parts. Both branches leave
    // null entries for the erase below.
    for (Ref<TweenState>& tween : Entered)
        if (tween->IsInSequence && !tween->Ended)
            tween = nullptr;
        else if (!tween->IsActive())
            Ended.push_back(std::move(tween));
    std::erase(Entered, nullptr);

    for (const Ref<TweenState>& tween : Ended)
        Guard([&] { tween->IsInSequence ? tween->EndWait() : tween->Release(); }); // a part may be needed for another loop
    Ended.clear();
}

void Tweens::Stop()
{
    // The list is emptied first, so tweens that a released waiter makes don't disturb the loop.
    for (const Ref<TweenState>& tween : std::exchange(Entered, {}))
        tween->Release();
}

void Tweens::Count(Census& census)
{
    census["tweens"] = static_cast<std::size_t>(ActiveCount());
}

} // namespace Orbis
