#include "engine/animation/Animator.h"

#include "engine/base/Console.h"
#include "engine/base/TypeBuilder.h"
#include "engine/host/Engine.h"
#include "engine/objects/SceneObject.h"
#include "engine/toys/Figure.h"

#include <fmt/format.h>

#include <algorithm>

namespace Orbis {

using Kind = AnimatorParameterKind;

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

void Animator::Play(AnimatorId state, float fade)
{
    if (!Prepare())
        return;
    if (const auto index = Prepared->FindState(state))
        Enter(*index, fade);
    else
        Console::Warning(
            fmt::format("{} has no state \"{}\", which \"{}\" was to play.", Prepared->File, state.Text(), OwnerName()));
}

std::string_view Animator::StateName()
{
    return Prepare() ? Prepared->States[State].Name : std::string_view();
}

void Animator::OnEnabled()
{
    Engine::Get<Animators>().Add(*this);
}

void Animator::OnDisabled()
{
    if (!Prepared)
        return;
    for (std::size_t index = 0; index < Values.size(); ++index)
        if (Prepared->Parameters[index].Kind == Kind::Trigger)
            Values[index] = 0;
    PutToRest();
}

bool Animator::Prepare()
{
    if (const Ref<AnimatorMachine> machine = Machine.Get(); machine != Prepared) {
        PutToRest();
        Prepared = machine;
        Values.assign(machine ? machine->Parameters.size() : 0, 0);
    }
    return bool(Prepared);
}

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

void Animator::Advance(float seconds)
{
    if (!Prepare())
        return;
    if (std::exchange(IsBindDue, false))
        Bind();
    if (IsBindDue)
        return; // a callback of a switched object has switched this off
    StateTime += seconds;
    if (!TakeTransition(Prepared->FromAnyState, true))
        TakeTransition(Prepared->States[State].Transitions, false);
    if (std::exchange(IsMoveDue, false))
        PlayMove();
    ShowPose();
}

void Animator::Bind()
{
    for (AnimatedValue& former : std::exchange(Channels, {}))
        former.Show(former.Rest());
    FadingPose.clear();
    for (const auto& [path, property] : Prepared->Channels) {
        SceneObject* const object = path.empty() ? &Owner() : Owner().FindAt(path);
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
    IsBindDue = true;
    Enter(0, 0);
}

bool Animator::TakeTransition(const std::vector<AnimatorMachine::Transition>& transitions, bool isFromAnyState)
{
    constexpr double Tolerance = 1e-5;
    const auto holds = [this](const auto& condition) { return condition.HoldsFor(Values[condition.ParameterIndex]); };
    const auto isTrigger = [this](const auto& condition) { return IsTrigger(condition); };

    for (const auto& transition : transitions) {
        if (StateTime + Tolerance < transition.After * Prepared->States[State].Length)
            continue;
        if (!std::ranges::all_of(transition.Conditions, holds))
            continue;
        if (isFromAnyState && transition.To == State && std::ranges::none_of(transition.Conditions, isTrigger))
            continue;
        for (const auto& condition : transition.Conditions)
            if (IsTrigger(condition))
                Values[condition.ParameterIndex] = 0;
        Enter(transition.To, transition.Fade);
        return true;
    }
    return false;
}

bool Animator::IsTrigger(const AnimatorMachine::Condition& condition) const
{
    return Prepared->Parameters[condition.ParameterIndex].Kind == Kind::Trigger;
}

void Animator::Enter(std::size_t state, float fade)
{
    State = state;
    StateTime = 0;
    Fade = fade;
    IsMoveDue = true;
    std::ranges::transform(Channels, FadingPose.begin(), &AnimatedValue::Shown);
}

void Animator::PlayMove()
{
    const std::string& move = Prepared->States[State].Move;
    if (move.empty())
        return;
    if (const ObjectRef<Figure> figure = Owner().FindBelow<Figure>(Inactive::Include))
        figure->Play(move, Fade);
}

void Animator::ShowPose()
{
    const AnimatorMachine::State& state = Prepared->States[State];
    const auto time = static_cast<float>(state.Loops && state.Length > 0 ? std::fmod(StateTime, state.Length) : StateTime);

    std::ranges::transform(Channels, Pose.begin(), &AnimatedValue::Rest);
    for (const auto& track : state.Tracks)
        Pose[track.ChannelIndex] = track.Evaluate(time, Channels[track.ChannelIndex].IsSwitch());
    if (StateTime < Fade)
        for (std::size_t index = 0; index < Pose.size(); ++index)
            if (!Channels[index].IsSwitch())
                Pose[index] += (FadingPose[index] - Pose[index]) * (1 - Evaluate(Ease::InOutSine, float(StateTime) / Fade));

    // An object that is switched runs its callbacks, and these may switch off this animator.
    for (std::size_t index = 0; index < Channels.size() && !IsBindDue; ++index)
        Channels[index].Show(Pose[index]);
}

void Animator::Describe(TypeBuilder<Animator>& type)
{
    type.Name("Orbis.Animator");
    type.Base<Component>();
    type.Member("Machine", &Animator::Machine);
}
LIST_TYPE(Animator);

} // namespace Orbis
