/*
 * Plays an AnimatorMachine on a scene object: each layer has a current state with its own time,
 * and the outcome goes to animated values and to the moves of a Figure. Update binds if that is
 * due, advances the layers with their events and transitions, shows moves and pose, and calls the
 * listeners at the end. Prepare notices a changed machine and rebuilds parameters and layers, so
 * the methods that need them call it first. Play and transitions both change state through Enter.
 * Disabling returns the values to rest and makes a new binding due.
 */
#include "engine/animation/Animator.h"

#include "engine/base/Checked.h"
#include "engine/base/Console.h"
#include "engine/base/TypeBuilder.h"
#include "engine/host/Engine.h"
#include "engine/objects/SceneObject.h"
#include "engine/toys/Figure.h"

#include <fmt/format.h>

#include <algorithm>

namespace Orbis {

using Kind = AnimatorParameterKind;

void Describe(TypeBuilder<AnimatorUpdate>& type)
{
    type.Name("Orbis.AnimatorUpdate");
    type.Value<AnimatorUpdate::Frame>();
    type.Value<AnimatorUpdate::PhysicsStep>();
    type.Value<AnimatorUpdate::ByHand>();
}

/// A state that says nothing of its length is as long as its move.
static bool GoesByItsMove(const AnimatorMachine::State& state)
{
    return state.Length == 0 && !state.Move.empty();
}

static float LengthOfState(const AnimatorMachine::State& state)
{
    return GoesByItsMove(state) ? Figure::MoveNamed(state.Move).Length : state.Length;
}

// All kinds of parameter share one array of doubles: a trigger or bool is 0 or 1, and an int fits
// exactly.
void Animator::SetTrigger(AnimatorId name)
{
    SetValue(name, Kind::Trigger, 1);
}

void Animator::ResetTrigger(AnimatorId name)
{
    SetValue(name, Kind::Trigger, 0);
}

void Animator::SetBool(AnimatorId name, bool value)
{
    SetValue(name, Kind::Bool, value);
}

void Animator::SetInt(AnimatorId name, int value)
{
    SetValue(name, Kind::Int, value);
}

void Animator::SetFloat(AnimatorId name, float value)
{
    SetValue(name, Kind::Float, value);
}

bool Animator::IsTriggerSet(AnimatorId name)
{
    return GetValue(name, Kind::Trigger) != 0;
}

bool Animator::GetBool(AnimatorId name)
{
    return GetValue(name, Kind::Bool) != 0;
}

int Animator::GetInt(AnimatorId name)
{
    return static_cast<int>(GetValue(name, Kind::Int));
}

float Animator::GetFloat(AnimatorId name)
{
    return static_cast<float>(GetValue(name, Kind::Float));
}

std::span<const AnimatorMachine::Parameter> Animator::Parameters()
{
    // The span points into the machine, so it must not be kept beyond that machine's life.
    return Prepare() ? Prepared->Parameters : std::span<const AnimatorMachine::Parameter>();
}

void Animator::SetLayerWeight(int layer, float weight)
{
    if (Prepare())
        At(Layers, layer).Weight = std::clamp(weight, 0.0f, 1.0f);
}

void Animator::Play(AnimatorId state, float fade, double normalisedTime)
{
    if (const auto found = FindState(state)) {
        const auto [layer, index] = *found;
        Enter(layer, index, fade);
        // Enter has made a new record, so the time is set after it. Half of a state of 2 s starts
        // it at 1 s, and with `EventsFrom` at the same place the events before that aren't heard.
        Layers[layer].Time = Layers[layer].EventsFrom = normalisedTime * Layers[layer].Length;
    } else if (Prepared) {
        Console::Warning(
            fmt::format("{} has no state \"{}\", which \"{}\" was to play.", Prepared->File, state.Text(), OwnerName()));
    }
}

void Animator::Sample(AnimatorId state, double seconds)
{
    const float length = LengthOf(state).value_or(0);
    // Play takes a share of the length, so the seconds are divided here and multiplied back there.
    // A state without length starts at 0. Nothing is advanced afterwards, so sampling calls no
    // listeners and takes no transitions.
    Play(state, 0, length > 0 ? seconds / length : 0);
    if (!BindIfDue())
        return;
    ShowMoves();
    ShowPose();
}

std::string_view Animator::StateName(int layer)
{
    return Prepare() ? At(Layers, layer).State->Name : std::string_view();
}

float Animator::StateLength(int layer)
{
    return Prepare() ? At(Layers, layer).Length : 0;
}

double Animator::StateTime(int layer)
{
    return Prepare() ? At(Layers, layer).Time : 0;
}

double Animator::NormalisedTime(int layer)
{
    // Time isn't wrapped when a state loops, so this can pass 1: 5 s into a loop of 2 s gives 2.5.
    return StateLength(layer) > 0 ? StateTime(layer) / StateLength(layer) : 0;
}

std::optional<float> Animator::LengthOf(AnimatorId state)
{
    const auto found = FindState(state);
    return found ? std::optional(LengthOfState(Prepared->Layers[found->first].States[found->second])) : std::nullopt;
}

/// Its layer, and its place in that.
std::optional<std::pair<std::size_t, std::size_t>> Animator::FindState(AnimatorId state)
{
    // Prepare has to come before the look at `Layers`, as it may rebuild them. If several layers
    // have a state of that name, the first one wins.
    for (std::size_t layer = 0; Prepare() && layer < Layers.size(); ++layer)
        if (const auto index = Prepared->Layers[layer].FindState(state))
            return std::pair(layer, *index);
    return std::nullopt;
}

void Animator::OnEnabled()
{
    Engine::Get<Animators>().Add(*this);
}

void Animator::OnDisabled()
{
    if (!Prepared)
        return;
    // A trigger that was set before the animator went off must not fire when it comes back. Other
    // parameters keep their values.
    for (std::size_t index = 0; index < Values.size(); ++index)
        if (Prepared->Parameters[index].Kind == Kind::Trigger)
            Values[index] = 0;
    PutToRest();
}

bool Animator::Prepare()
{
    // A different machine discards all values and weights that were set and begins again from its
    // own start values. PutToRest comes after the layers are made, as it enters the first state of
    // each; every layer therefore needs at least one state.
    if (const Ref<AnimatorMachine> machine = Machine.Get(); machine != Prepared) {
        Prepared = machine;
        Values.clear();
        Layers.clear();
        if (machine) {
            std::ranges::transform(machine->Parameters, std::back_inserter(Values), &AnimatorMachine::Parameter::Start);
            for (const AnimatorMachine::Layer& layer : machine->Layers)
                Layers.push_back({.State = &layer.States[0], .Weight = layer.Weight});
        }
        PutToRest();
    }
    return bool(Prepared);
}

// The kind must match as well as the name: reading an int parameter as a float gives a warning and
// 0. The pointer leads into `Values`, so it holds only until the machine changes.
double* Animator::FindValue(AnimatorId name, Kind kind)
{
    if (!Prepare())
        return nullptr;
    const auto index = Prepared->FindParameter(name);
    if (index && Prepared->Parameters[*index].Kind == kind)
        return &Values[*index];
    Console::Warning(
        fmt::format("{} has no parameter \"{}\" of the kind that \"{}\" used.", Prepared->File, name.Text(), OwnerName()));
    return nullptr;
}

void Animator::SetValue(AnimatorId name, Kind kind, double value)
{
    if (double* const place = FindValue(name, kind))
        *place = value;
}

double Animator::GetValue(AnimatorId name, Kind kind)
{
    const double* const place = FindValue(name, kind);
    return place ? *place : 0;
}

// This and Advance each serve one update mode, so an animator is never moved by both. With ByHand,
// neither of them moves it.
void Animator::OnStep()
{
    if (UpdateMode == AnimatorUpdate::PhysicsStep)
        Update(Engine::StepSeconds());
}

void Animator::Advance(float seconds)
{
    if (UpdateMode == AnimatorUpdate::Frame)
        Update(seconds);
}

void Animator::Update(float seconds)
{
    if (!BindIfDue())
        return;
    std::vector<Listener> due;
    for (std::size_t layer = 0; layer < Layers.size(); ++layer)
        AdvanceLayer(layer, seconds * Speed, due);
    ShowMoves();
    ShowPose();
    CallListeners(std::move(due)); // last, as they may do anything to this animator
}

void Animator::AdvanceLayer(std::size_t layer, float seconds, std::vector<Listener>& due)
{
    Playing& playing = Layers[layer];
    const AnimatorMachine::State& state = *playing.State;
    // The age drives the fades. It grows even when the speed is negative, and it leaves out the
    // state's pace, so a slowed state still fades in on time.
    playing.Age += std::abs(seconds);
    playing.Time += seconds * (state.PaceParameter ? Values[*state.PaceParameter] * state.PaceFactor : 1);
    // Comes before the transitions, so that events in the last step of a state are heard before it
    // is left.
    CollectEvents(playing, due);
    // Transitions from any state go first, and the state's own are tried only if none of those was
    // taken. A layer thus changes state at most once a step.
    if (!TakeTransition(layer, Prepared->Layers[layer].FromAnyState, true))
        TakeTransition(layer, state.Transitions, false);
}

/// Of a step that is longer than a loop, only the last pass is heard.
void Animator::CollectEvents(Playing& playing, std::vector<Listener>& due)
{
    // The mark moves on even for a layer without weight, so raising the weight later doesn't
    // release the events of the time in between.
    const double from = std::exchange(playing.EventsFrom, playing.Time);
    if (playing.Weight == 0)
        return;
    for (const auto& [time, call] : playing.State->Events) {
        const bool repeats = playing.Loops && playing.Length > 0;
        // The first time at or after `from` at which the event is due. For an event at 0.5 in a
        // loop of 2 s, a step from 3.9 to 4.6 gives 0.5 + 2 * 2 = 4.5, which is heard. The end of
        // the step is left to the next one, so an event on the border isn't heard twice.
        const double next = repeats ? time + std::ceil((from - time) / playing.Length) * playing.Length : time;
        if (next >= from && next < playing.Time)
            due.emplace_back(call).Target = Owner();
    }
}

/// False without a machine, and where a callback of a switched object has switched this off.
bool Animator::BindIfDue()
{
    // The flag is cleared before Bind runs. If a callback in there disables this animator,
    // PutToRest sets it again and the step is given up.
    if (Prepare() && std::exchange(IsBindDue, false))
        Bind();
    return Prepared && !IsBindDue;
}

void Animator::Bind()
{
    // The old channels, switches included, go back to rest before new ones are made. A new
    // AnimatedValue takes what it finds as its rest, and would otherwise take a half-played pose
    // for it.
    for (AnimatedValue& former : std::exchange(Channels, {}))
        former.Show(former.Rest());
    FadingPose.clear();
    for (const auto& [path, property] : Prepared->Channels) {
        SceneObject* const object = path.empty() ? &Owner() : Owner().FindAt(path);
        // A missing object still gets an empty entry, as the tracks find their channels by index.
        Channels.push_back(object ? AnimatedValue(*object, property) : AnimatedValue());
        FadingPose.push_back(Channels.back().Rest());
        if (!Channels.back().IsBound())
            Console::Warning(fmt::format("{} animates \"{}\", but below \"{}\" {}.", Prepared->File, path, OwnerName(),
                object ? "that has nothing to colour" : "there is no such object"));
    }
    Pose.resize(Channels.size());
}

void Animator::PutToRest()
{
    // Switches wait for the next Bind: this may run while a whole tree is being switched off.
    for (AnimatedValue& channel : Channels)
        if (!channel.IsSwitch())
            channel.Show(channel.Rest());
    // The next Update or Sample binds afresh, so what other code changes while the animator is off
    // becomes part of the new rest.
    IsBindDue = true;
    for (std::size_t layer = 0; layer < Layers.size(); ++layer)
        Enter(layer, 0, 0);
    if (Moved)
        Moved->Overlays().clear();
}

bool Animator::TakeTransition(std::size_t layer, const std::vector<AnimatorMachine::Transition>& transitions, bool isFromAnyState)
{
    constexpr double Tolerance = 1e-5;
    const auto holds = [this](const auto& condition) { return condition.HoldsFor(Values[condition.ParameterIndex]); };
    const auto isTrigger = [this](const auto& condition) { return IsTrigger(condition); };

    const Playing& playing = Layers[layer];
    for (const auto& transition : transitions) {
        // `After` is a share of the state's length: 0.75 of 2 s opens the transition at 1.5 s. The
        // tolerance makes up for summed steps that fall just short of that. With 0 there is no
        // wait.
        if (transition.After > 0 && playing.Time + Tolerance < transition.After * playing.Length)
            continue;
        if (!std::ranges::all_of(transition.Conditions, holds))
            continue;
        // While its condition holds, such a transition would restart its own target at every step.
        // One with a trigger may lead back, because taking it uses the trigger up.
        const bool leadsBack = &Prepared->Layers[layer].States[transition.To] == playing.State;
        if (isFromAnyState && leadsBack && std::ranges::none_of(transition.Conditions, isTrigger))
            continue;
        // Triggers are used up only by the transition that is taken. Those of a transition that
        // failed on another condition stay set for a later step.
        for (const auto& condition : transition.Conditions)
            if (IsTrigger(condition))
                Values[condition.ParameterIndex] = 0;
        Enter(layer, transition.To, transition.Fade);
        return true;
    }
    return false;
}

bool Animator::IsTrigger(const AnimatorMachine::Condition& condition) const
{
    return Prepared->Parameters[condition.ParameterIndex].Kind == Kind::Trigger;
}

void Animator::Enter(std::size_t layer, std::size_t index, float fade)
{
    const AnimatorMachine::State& state = Prepared->Layers[layer].States[index];
    const FigureMove* const move = state.Move.empty() ? nullptr : &Figure::MoveNamed(state.Move);
    // A copy, because the record is replaced below while its weight, move and time are still
    // needed for the new one.
    const Playing before = Layers[layer];
    Layers[layer] = {
        .State = &state,
        .Move = move,
        .Length = LengthOfState(state),
        .Loops = state.Loops || (GoesByItsMove(state) && move->Loops),
        .Fade = fade,
        .Weight = before.Weight,
        .FormerMove = before.Move,
        .FormerTime = float(before.Time),
    };
    // Only the lowest layer starts a move on the figure itself; the others are laid over it in
    // ShowMoves.
    IsMoveDue |= layer == 0;
    FadingLayer = layer;
    // The fade starts from what is shown now, so one that interrupts another goes on without a
    // jump. There is one such pose for all layers, and it belongs to the layer entered last.
    std::ranges::transform(Channels, FadingPose.begin(), &AnimatedValue::Shown);
}

void Animator::ShowMoves()
{
    const Playing& lowest = Layers[0];
    if (std::exchange(IsMoveDue, false) && lowest.Move) {
        // The figure is looked for again whenever a new move starts, and may be on an object that
        // is switched off.
        Moved = Owner().FindBelow<Figure>(Inactive::Include);
        if (Moved)
            Moved->Play(lowest.State->Move, lowest.Fade);
    }
    if (!Moved)
        return;
    // The time is given to the figure at each update, so its move follows the animator's speed and
    // pace.
    if (lowest.Move)
        Moved->SetMoveTime(float(lowest.Time), lowest.Age);

    std::vector<MoveOverlay>& overlays = Moved->Overlays();
    overlays.clear();
    for (const Playing& layer : std::span(Layers).subspan(1)) {
        // A quarter into its fade, a layer of weight 1 gives its new move 0.25 and the former one
        // 0.75. A fade of 0 gives 1 without a division.
        const float share = layer.Age < layer.Fade ? layer.Age / layer.Fade : 1;
        if (layer.Weight > 0 && layer.FormerMove && share < 1)
            overlays.push_back({layer.FormerMove, layer.FormerTime, layer.Weight * (1 - share)});
        if (layer.Weight > 0 && layer.Move)
            overlays.push_back({layer.Move, float(layer.Time), layer.Weight * share});
    }
}

void Animator::ShowPose()
{
    // The pose is built up from rest, so a channel that no current state has a track for returns
    // there. Each layer is mixed over those before it: 10 from the first and 20 from a second of
    // weight 0.25 give 12.5.
    std::ranges::transform(Channels, Pose.begin(), &AnimatedValue::Rest);
    for (const Playing& layer : Layers) {
        const bool repeats = layer.Loops && layer.Length > 0;
        // Rounding down also wraps negative times: -0.5 in a loop of 2 s becomes 1.5.
        const auto time = float(repeats ? layer.Time - std::floor(layer.Time / layer.Length) * layer.Length : layer.Time);
        for (const auto& track : layer.State->Tracks) {
            const bool isSwitch = Channels[track.ChannelIndex].IsSwitch();
            Vector4& value = Pose[track.ChannelIndex];
            // A switch can't be mixed, so the weight is rounded and the layer decides it wholly
            // from 0.5 up, or not at all.
            value = glm::mix(value, track.Evaluate(time, isSwitch), isSwitch ? std::round(layer.Weight) : layer.Weight);
        }
    }
    // Moves from the pose kept by Enter to the new one: at age 0 the old pose shows in full, and
    // halfway through the fade they count equally. Switches change at once.
    if (const Playing& fading = Layers[FadingLayer]; fading.Age < fading.Fade)
        for (std::size_t index = 0; index < Pose.size(); ++index)
            if (!Channels[index].IsSwitch())
                Pose[index] += (FadingPose[index] - Pose[index]) * (1 - Evaluate(Ease::InOutSine, fading.Age / fading.Fade));

    // An object that is switched runs its callbacks, and these may switch off this animator.
    for (std::size_t index = 0; index < Channels.size() && !IsBindDue; ++index)
        Channels[index].Show(Pose[index]);
}

void Animator::Describe(TypeBuilder<Animator>& type)
{
    type.Name("Orbis.Animator");
    type.Base<Component>();
    type.Member("Machine", &Animator::Machine);
    type.Member("Speed", &Animator::Speed);
    type.Member("UpdateMode", &Animator::UpdateMode);
}
LIST_TYPE(Animator);

} // namespace Orbis
