#pragma once
#include "engine/host/AdvancingSystem.h"
#include "engine/objects/Component.h"
#include "engine/objects/Listener.h"

namespace Orbis {

class MotionTrack;
class VirtualCamera;

/// Plays a timeline, in game time.
///
///     {"_t": "Director", "Length": 6, "Motions": ["../Flight"],
///      "Switches": [{"Camera": "../Flight", "Until": 4}, {"Object": "../Title", "From": 1, "Until": 3}],
///      "Signals": [{"At": 5, "Call": {"Target": "../Gate", "Method": "Open", "Argument": 2}}]}
///
/// However fast it plays, every signal is called, once and in the order of time; the tracks then stand at the signal's time.
class Director final : public Component {
public:
    /// Has an object or a virtual camera on during a span, and off outside all its spans.
    struct Switch {
        static void Describe(TypeBuilder<Switch>& type);

        ObjectRef<SceneObject> Object;
        ObjectRef<VirtualCamera> Camera;
        float From = 0;
        float Until = std::numeric_limits<float>::max();
    };

    struct Signal {
        static void Describe(TypeBuilder<Signal>& type);

        float At = 0;
        Listener Call;
    };

    static void Describe(TypeBuilder<Director>& type);

    /// From the start, at speed 1. What stands at time 0 happens inside the call.
    void Play();
    /// Leaves the tracks as they stand at the end, and calls none of the signals that are left.
    void Stop();
    bool IsPlaying() const { return Playing; }

    float Time() const { return Now; }
    /// A jump: the signals before that time are passed over.
    void SetTime(float time);

    float Length = 0;
    float Speed = 1;
    std::vector<ObjectRef<MotionTrack>> Motions;
    std::vector<Switch> Switches;
    std::vector<Signal> Signals;

private:
    using Directors = AdvancingSystem<Director, FramePhase::Animators>;
    friend Directors;

    void OnEnabled() override;
    void Advance(float seconds);
    void Show(float time);

    float Now = 0;
    std::size_t NextSignal = 0;
    unsigned Jumps = 0; // tells a run of signals that one of them has played, stopped or moved the timeline
    bool Playing = false;
};

} // namespace Orbis
