#pragma once

#include "engine/animation/AnimatorId.h"
#include "engine/animation/Ease.h"
#include "engine/base/Maths.h"
#include "engine/base/Type.h"
#include "engine/objects/Listener.h"

#include <optional>
#include <vector>

namespace Orbis {

enum class AnimatorParameterKind { Bool, Int, Float, Trigger };

/// Position and Rotation add to what the object had at first and Scale multiplies it, so one machine fits objects of any place
/// and size. The others replace it.
enum class AnimatedProperty { Position, Rotation, Scale, Alpha, Colour, Active };

/// The states that an Animator goes through; an asset, with a key such as "animators/PointerHand.json". Never changes.
///
///     { "Parameters": {"tap": "Trigger", "held": ["Bool", true], "speed": "Float"},   // a kind, or with a start value
///       "States": {                                                      // it starts in the first
///         "Rest": {"Move": "Idle", "Loop": true, "Transitions": [{"To": "Tap", "When": ["tap", "!held", "speed < 2"]}]},
///         "Tap":  {"Tracks": {"Arm/Hand": {"Scale": [[0, 1], [0.2, 0.8, "InQuad"], [0.5, 1]], "Alpha": 1}},
///                  "Transitions": [{"To": "Rest", "After": 1, "Fade": 0.2}]}},
///       "FromAnyState": [{"To": "Rest", "When": ["held"]}] }
///
/// A track is one value, or keys of [seconds, value, ease by which it is reached]. Paths lead down from the animator's object,
/// "" is that object. What a state has no track for goes back to rest. "Move" is played by the Figure on or below the object.
/// "Length" is the last key's time unless given; a state with neither has its move's, and loops if that does. "After" counts in
/// lengths. Comparisons are <, >, == and !=. A state may also have
///
///     "Pace": ["speed", 0.14]                   its time passes by so many seconds a second: a parameter times a factor
///     "Events": [[0.1, "Footstep", 0]]          at these seconds of each pass it calls a described method on the animator's object
///
/// "Layers" lists further {"Weight", "States", "FromAnyState"}, from layer 1 on. They share the parameters, and each lies over those
/// before it by its weight, only where its state has a track or its move a curve.
class AnimatorMachine : public Shared {
public:
    static void Describe(TypeBuilder<AnimatorMachine>& type);

    struct Parameter {
        AnimatorId Id;
        AnimatorParameterKind Kind;
        double Start = 0;
    };

    /// One property of one object.
    struct Channel {
        std::string Path;
        AnimatedProperty Property;

        bool operator==(const Channel&) const = default;
    };

    struct Key {
        float Time;
        Vector4 Value;
        Ease Arrival;
    };

    struct Track {
        std::size_t ChannelIndex;
        std::vector<Key> Keys;

        Vector4 Evaluate(float time, bool isStepped) const;
    };

    struct Condition {
        enum class Comparison { Less, Greater, Equal, NotEqual };

        std::size_t ParameterIndex;
        Comparison Test;
        double Limit;

        bool HoldsFor(double value) const;
    };

    struct Transition {
        std::size_t To;
        std::vector<Condition> Conditions;
        float After;
        float Fade;
    };

    struct Event {
        float Time;
        Listener Call; // without its target
    };

    struct State {
        std::string Name;
        std::string Move;
        float Length = 0;
        bool Loops = false;
        std::optional<std::size_t> PaceParameter;
        float PaceFactor = 1;
        std::vector<Track> Tracks;
        std::vector<Event> Events; // in order of time
        std::vector<Transition> Transitions;
    };

    struct Layer {
        std::optional<std::size_t> FindState(AnimatorId id) const;

        float Weight = 1;
        std::vector<State> States;
        std::vector<Transition> FromAnyState; ///< tried first; lead to the present state only by a trigger
    };

    /// Throws DataError with the file and the place.
    explicit AnimatorMachine(const Authored& text);

    std::optional<std::size_t> FindParameter(AnimatorId id) const;

    std::string File;
    std::vector<Parameter> Parameters;
    std::vector<Channel> Channels;
    std::vector<Layer> Layers; ///< at least one

private:
    Layer ReadLayer(const Authored& text);
    void ReadState(const Authored& text, const Layer& layer, State& state);
    void ReadPace(const Authored& text, State& state) const;
    Track ReadTrack(const Authored& text, const Channel& channel);
    std::vector<Transition> ReadTransitions(const std::optional<Authored>& list, const Layer& layer) const;
    Condition ReadCondition(const Authored& text) const;
};

} // namespace Orbis
