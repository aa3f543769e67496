/*
 * Plays a timeline of motions, switches and signals. `Play` sorts the signals and starts at zero,
 * `Advance` moves on and calls the signals that fall due, and `Show` puts motions and switches
 * into their state at one time. `NextSignal` is the first signal not yet called, and finding it
 * after a jump relies on the sorted order.
 */
#include "engine/timeline/Director.h"

#include "engine/cameras/VirtualCamera.h"
#include "engine/host/Engine.h"
#include "engine/timeline/MotionTrack.h"

namespace Orbis {

void Director::Switch::Describe(TypeBuilder<Switch>& type)
{
    type.Name("Orbis.TimelineSwitch");
    type.Member("Object", &Switch::Object);
    type.Member("Camera", &Switch::Camera);
    type.Member("From", &Switch::From);
    type.Member("Until", &Switch::Until);
}

void Director::Signal::Describe(TypeBuilder<Signal>& type)
{
    type.Name("Orbis.TimelineSignal");
    type.Required("At", &Signal::At);
    type.Required("Call", &Signal::Call);
}

void Director::Describe(TypeBuilder<Director>& type)
{
    type.Name("Orbis.Director");
    type.Base<Component>();
    type.Required("Length", &Director::Length);
    type.Member("Motions", &Director::Motions);
    type.Member("Switches", &Director::Switches);
    type.Member("Signals", &Director::Signals);
    type.Method("Play", &Director::Play);
    type.Method("Stop", &Director::Stop);
}
LIST_TYPE(Director);

void Director::OnEnabled()
{
    Engine::Get<Directors>().Add(*this);
}

void Director::Play()
{
    for (auto next = Signals.begin(); next != Signals.end(); ++next) // by insertion: those of one time keep their order
        std::rotate(std::ranges::upper_bound(Signals.begin(), next, next->At, {}, &Signal::At), next, next + 1);
    Playing = true;
    Speed = 1;
    SetTime(0);
    // Calls the signals at time zero at once.
    Advance(0);
}

// Jumps to the final state without calling the signals that are left. Does nothing when not
// playing.
void Director::Stop()
{
    if (std::exchange(Playing, false))
        SetTime(Length);
}

void Director::SetTime(float time)
{
    // Tells an `Advance` further up the stack that a signal has moved the time.
    Jumps++;
    Show(std::clamp(time, 0.f, Length));
    // Signals at exactly this time are still to come: with signals at 1, 2 and 3, a jump to 2
    // gives index 1.
    NextSignal = std::size_t(std::ranges::lower_bound(Signals, Now, {}, &Signal::At) - Signals.begin());
}

void Director::Advance(float seconds)
{
    if (!Playing)
        return;
    const Ref keep(this); // a signal may destroy it
    const unsigned jumps = Jumps;
    const float end = std::min(Now + seconds * std::max(Speed, 0.f), Length);
    // A signal set later than `Length` is called at the end.
    while (NextSignal < Signals.size() && std::min(Signals[NextSignal].At, Length) <= end) {
        // Copied and counted before the call, which may itself change the signals or the time.
        const Signal signal = Signals[NextSignal++];
        Show(std::min(signal.At, Length));
        Guard([&] { signal.Call.Call(); });
        // The rest of this step belongs to the old time and would overwrite the jump.
        if (Jumps != jumps || !IsAlive())
            return;
    }
    Show(end);
    Playing = end < Length;
}

void Director::Show(float time)
{
    Now = time;
    for (const ObjectRef<MotionTrack>& motion : Motions)
        if (motion)
            motion->Show(time);
    for (const Switch& one : Switches) {
        // Spans with the same object and camera are judged together, or a later one would switch
        // off what an earlier one turned on. `Until` is excluded: of 1 to 2 and 2 to 3, only the
        // second holds at 2.
        const bool isOn = std::ranges::any_of(Switches, [&](const Switch& span) {
            return span.Object == one.Object && span.Camera == one.Camera && span.From <= time && time < span.Until;
        });
        if (one.Object)
            one.Object->SetActive(isOn);
        if (one.Camera)
            one.Camera->SetEnabled(isOn);
    }
}

} // namespace Orbis
