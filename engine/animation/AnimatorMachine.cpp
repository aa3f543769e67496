/*
 * Parses authored text into tables of parameters, layers, states and tracks, and works out the
 * value of a track and the truth of a condition. Names of parameters and states become indices
 * during parsing, so the order counts: parameters come before layers, and a layer's state names
 * before its transitions. Channels grows as tracks are read and is shared by all layers. Bad text
 * ends in Fail, and the code behind such a call relies on it not returning.
 */
#include "engine/animation/AnimatorMachine.h"

#include "engine/assets/AssetFile.h"
#include "engine/base/Colour.h"
#include "engine/base/TypeBuilder.h"

#include <fmt/ranges.h>

#include <algorithm>
#include <sstream>

namespace Orbis {

namespace {

// In seconds, for a transition without "Fade"; a written 0 stays 0.
constexpr float DefaultFade = 0.12f;

using Words = std::initializer_list<std::string_view>;

/// The place of the word among the choices, which stand in the order of the enumeration.
template <class Enumeration>
Enumeration Choose(const Authored& place, std::string_view word, Words choices)
{
    // The position becomes the enumerator, so "Float" in {"Bool", "Int", "Float", "Trigger"} gives
    // 2. Reordering either the list or the enumeration would silently change meanings.
    const auto found = std::ranges::find(choices, word);
    if (found == choices.end())
        place.Fail(fmt::format("one of {}", fmt::join(choices, ", ")), fmt::format("\"{}\"", word));
    return static_cast<Enumeration>(found - choices.begin());
}

// Uses Choose for its failure alone and drops the index, so a misspelt member is reported together
// with the names that are allowed.
void RefuseOtherMembers(const Authored& text, Words known)
{
    for (const auto& [name, value] : text.Members())
        Choose<std::size_t>(value, name, known);
}

// The default must not be negative: the failure is reported at the member itself, which has to
// exist then.
float ReadSeconds(const Authored& text, std::string_view name, float otherwise)
{
    const float seconds = text.Number(name, otherwise);
    if (seconds < 0)
        text[name].Fail("a number of 0 or more");
    return seconds;
}

// Brings each kind of property into a Vector4, so that tracks can blend them all alike. Scale
// takes one number or three.
Vector4 ReadValue(const Authored& text, AnimatedProperty property)
{
    if (property == AnimatedProperty::Active)
        return Vector4(text.Flag() ? 1 : 0);
    if (property == AnimatedProperty::Colour) {
        const std::optional<Colour> colour = Colour::Parse(text.Text());
        if (!colour)
            text.Fail("a colour");
        return colour->ToVector();
    }
    if (property == AnimatedProperty::Alpha || (property == AnimatedProperty::Scale && text.IsNumber()))
        return Vector4(text.Number());
    return {text.Vector<3>(), 0};
}

// Accepts the names under which the Ease type describes its values, so there is no second list to
// keep in step.
Ease ReadEase(const Authored& text)
{
    const auto number = TypeOf<Ease>().FindValue(text.Text());
    if (!number)
        text.Fail("the name of an ease");
    return static_cast<Ease>(*number);
}

AnimatorMachine::Parameter ReadParameter(const std::string& name, const Authored& text)
{
    const Authored kind = text.IsList() ? text[0] : text;
    AnimatorMachine::Parameter parameter{
        name, Choose<AnimatorParameterKind>(kind, kind.Text(), {"Bool", "Int", "Float", "Trigger"})};
    // A flag is stored as a number: ["Bool", true] starts at 1. A bare kind leaves Start at 0.
    if (text.IsList())
        parameter.Start = text[1].IsNumber() ? text[1].Number() : text[1].Flag();
    return parameter;
}

std::vector<AnimatorMachine::Event> ReadEvents(const Authored& list)
{
    std::vector<AnimatorMachine::Event> events;
    for (const Authored& text : list.Items()) {
        if (!text.IsList() || text.Size() < 2 || text.Size() > 3)
            text.Fail("[seconds, method] or [seconds, method, argument]");
        events.push_back({text[0].Number(), {.Method = text[1].Text()}});
        if (text.Size() == 3)
            events.back().Call.Argument.Text = text[2];
    }
    // Equal times pass, so several events may share a moment; they stay in their written order.
    if (!std::ranges::is_sorted(events, {}, &AnimatorMachine::Event::Time))
        list.Fail("events in the order of their times");
    return events;
}

} // namespace

AnimatorMachine::AnimatorMachine(const Authored& text) : File(text.File())
{
    RefuseOtherMembers(text, {"Parameters", "States", "FromAnyState", "Layers"});
    if (const auto parameters = text.Find("Parameters"))
        for (const auto& [name, parameter] : parameters->Members())
            Parameters.push_back(ReadParameter(name, parameter));

    // The outermost object is itself layer 0. "Weight" is not among the members allowed there, so
    // that layer gets the default of 1.
    Layers.push_back(ReadLayer(text));
    if (const auto layers = text.Find("Layers"))
        for (const Authored& layer : layers->Items()) {
            RefuseOtherMembers(layer, {"Weight", "States", "FromAnyState"});
            Layers.push_back(ReadLayer(layer));
        }
}

AnimatorMachine::Layer AnimatorMachine::ReadLayer(const Authored& text)
{
    Layer layer{.Weight = text.Number("Weight", 1)};
    const auto states = text["States"].Members();
    if (states.empty())
        text["States"].Fail("at least one state");
    for (const auto& [name, state] : states) // all names first, as transitions lead forward too
        layer.States.push_back({.Name = name});
    // ReadState gets a reference into layer.States while it also reads the layer, so the list must
    // not grow during this loop.
    for (std::size_t index = 0; index < states.size(); ++index)
        ReadState(states[index].second, layer, layer.States[index]);
    layer.FromAnyState = ReadTransitions(text.Find("FromAnyState"), layer);
    return layer;
}

void AnimatorMachine::Describe(TypeBuilder<AnimatorMachine>& type)
{
    type.Name("Orbis.AnimatorMachine");
    type.Loader([](const AssetFile& file) { return MakeRef<AnimatorMachine>(file.Text()); });
}

// Gives the index that conditions and paces store in place of the name, or nothing for an unknown
// one.
std::optional<std::size_t> AnimatorMachine::FindParameter(AnimatorId id) const
{
    const auto found = std::ranges::find(Parameters, id, &Parameter::Id);
    return found == Parameters.end() ? std::nullopt : std::optional<std::size_t>(found - Parameters.begin());
}

// States keep their names as text, so an id is made from each name that is compared.
std::optional<std::size_t> AnimatorMachine::Layer::FindState(AnimatorId id) const
{
    const auto found = std::ranges::find_if(States, [id](const State& state) { return AnimatorId(state.Name) == id; });
    return found == States.end() ? std::nullopt : std::optional<std::size_t>(found - States.begin());
}

void AnimatorMachine::ReadState(const Authored& text, const Layer& layer, State& state)
{
    RefuseOtherMembers(text, {"Move", "Length", "Loop", "Pace", "Tracks", "Events", "Transitions"});
    if (const auto objects = text.Find("Tracks"))
        for (const auto& [path, tracks] : objects->Members())
            for (const auto& [name, track] : tracks.Members()) {
                const auto property
                    = Choose<AnimatedProperty>(track, name, {"Position", "Rotation", "Scale", "Alpha", "Colour", "Active"});
                // The last key of the longest track sets the length: tracks that end at 0.5 and
                // 0.8 give 0.8. ReadTrack returns at least one key, so back() is valid.
                state.Tracks.push_back(ReadTrack(track, {path, property}));
                state.Length = std::max(state.Length, state.Tracks.back().Keys.back().Time);
            }
    // Must follow the tracks, whose length is the default here. A written "Length" wins even if it
    // is shorter than they are.
    state.Length = ReadSeconds(text, "Length", state.Length);
    state.Move = text.Text("Move", "");
    state.Loops = text.Flag("Loop", false);
    if (const auto pace = text.Find("Pace"))
        ReadPace(*pace, state);
    if (const auto events = text.Find("Events"))
        state.Events = ReadEvents(*events);
    state.Transitions = ReadTransitions(text.Find("Transitions"), layer);
}

// Takes a name alone, which leaves the factor at 1, or [name, factor]. With ["speed", 0.5], a
// speed of 3 means 1.5 seconds a second.
void AnimatorMachine::ReadPace(const Authored& text, State& state) const
{
    const Authored name = text.IsList() ? text[0] : text;
    state.PaceParameter = FindParameter(name.Text());
    if (!state.PaceParameter)
        name.Fail("the name of a parameter");
    if (text.IsList())
        state.PaceFactor = text[1].Number();
}

AnimatorMachine::Track AnimatorMachine::ReadTrack(const Authored& text, const Channel& channel)
{
    // A search without success yields Channels.size(), which is just the index that the channel
    // gets when it is appended. Tracks for the same path and property, in whatever state or layer,
    // thus share one channel.
    Track track{.ChannelIndex = static_cast<std::size_t>(std::ranges::find(Channels, channel) - Channels.begin())};
    if (track.ChannelIndex == Channels.size())
        Channels.push_back(channel);

    // The first item tells the two forms apart: [1, 2, 3] is a single value, [[0, 1], [0.5, 2]] is
    // a list of keys. A single value becomes one key at 0 and so adds nothing to the length.
    if (!text.IsList() || text.Size() == 0 || !text.Items().front().IsList()) {
        track.Keys.push_back({0, ReadValue(text, channel.Property), Ease::Linear});
        return track;
    }
    for (const Authored& key : text.Items()) {
        const std::vector<Authored> items = key.Items();
        if (items.size() < 2 || items.size() > 3)
            key.Fail("[seconds, value] or [seconds, value, ease]");
        const float time = items[0].Number();
        // Equal times are allowed and make a jump: with [0.2, 1] followed by [0.2, 2], the value
        // is 2 from 0.2 on.
        if (time < 0 || (!track.Keys.empty() && time < track.Keys.back().Time))
            items[0].Fail("a time that is not before the key in front");
        // Belongs to the way from the key in front to this one, so the ease of a first key has no
        // effect.
        const Ease arrival = items.size() == 3 ? ReadEase(items[2]) : Ease::InOutSine;
        track.Keys.push_back({time, ReadValue(items[1], channel.Property), arrival});
    }
    return track;
}

std::vector<AnimatorMachine::Transition> AnimatorMachine::ReadTransitions(
    const std::optional<Authored>& list, const Layer& layer) const
{
    std::vector<Transition> transitions;
    if (!list)
        return transitions;
    for (const Authored& text : list->Items()) {
        RefuseOtherMembers(text, {"To", "When", "After", "Fade"});
        // Looks in the transition's own layer, so a transition can't lead into another one.
        const auto to = layer.FindState(text["To"].Text());
        if (!to)
            text["To"].Fail("the name of a state");
        if (!text.Has("When") && !text.Has("After"))
            text.Fail("a transition with \"When\" or \"After\"");
        transitions.push_back({*to, {}, ReadSeconds(text, "After", 0), ReadSeconds(text, "Fade", DefaultFade)});
        if (const auto conditions = text.Find("When"))
            for (const Authored& condition : conditions->Items())
                transitions.back().Conditions.push_back(ReadCondition(condition));
    }
    return transitions;
}

AnimatorMachine::Condition AnimatorMachine::ReadCondition(const Authored& text) const
{
    // Words are split at blanks: "speed < 2" is three, while "speed<2" would be taken whole as a
    // name. The classic locale keeps the point as decimal sign whatever the user's settings.
    std::istringstream words(text.Text());
    words.imbue(std::locale::classic());
    std::string name;
    std::string sign;
    words >> name >> sign;

    const bool isNegated = name.starts_with('!');
    const auto parameter = FindParameter(name.substr(isNegated ? 1 : 0));
    if (!parameter)
        text.Fail("a condition that begins with the name of a parameter");
    // A bare name tests for anything but 0 and "!held" for exactly 0, which also works for
    // numbers.
    if (sign.empty())
        return {*parameter, isNegated ? Condition::Comparison::Equal : Condition::Comparison::NotEqual, 0};

    float limit = 0; // as exact as the value that it is compared with
    // Reading the number must reach the end of the text, so "speed > 2 x" fails, and so does a
    // blank after the 2. A "!" can't be combined with a comparison.
    if (isNegated || !(words >> limit) || !words.eof())
        text.Fail("a condition such as \"speed > 0.5\"");
    return {*parameter, Choose<Condition::Comparison>(text, sign, {"<", ">", "==", "!="}), limit};
}

// Before the first key its value holds, and from the last key on the last one's. Keys must not be
// empty. When stepped, a value stays until the time of the next key.
Vector4 AnimatorMachine::Track::Evaluate(float time, bool isStepped) const
{
    const auto next = std::ranges::upper_bound(Keys, time, {}, &Key::Time);
    if (next == Keys.begin())
        return next->Value;
    const Key& from = *(next - 1);
    if (next == Keys.end() || isStepped)
        return from.Value;
    // The next key is strictly later than time, and the one in front is not, so the span between
    // them is never 0. From 1 at 0 to 0.8 at 0.2 with a linear ease, time 0.05 is a quarter of the
    // way and gives 0.95.
    return from.Value + (next->Value - from.Value) * Orbis::Evaluate(next->Arrival, InverseLerp(from.Time, next->Time, time));
}

bool AnimatorMachine::Condition::HoldsFor(double value) const
{
    switch (Test) {
    case Comparison::Less:
        return value < Limit;
    case Comparison::Greater:
        return value > Limit;
    case Comparison::Equal:
        return value == Limit;
    // Leaves the switch for the return below, so that the function ends in a return for any value
    // of Test.
    case Comparison::NotEqual:
        break;
    }
    return value != Limit;
}

} // namespace Orbis
