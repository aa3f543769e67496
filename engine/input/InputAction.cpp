/*
 * Reduces all controls bound to an action to one value and reports its changes as events.
 * Switching on looks up the controls and subscribes to `Input`; from then on, each change of a
 * bound control makes the action read all of them again and compare the strongest with the value
 * before. The stored value is unscaled, and a binding's scale is applied only when it is read.
 * Switching off ends the subscription and cancels what is still held.
 */
#include "engine/input/InputAction.h"

#include "engine/base/Authored.h"
#include "engine/base/Console.h"
#include "engine/base/TypeBuilder.h"
#include "engine/host/Engine.h"
#include "engine/input/Input.h"

#include <fmt/format.h>

#include <algorithm>

namespace Orbis {

void Describe(TypeBuilder<InputActionKind>& type)
{
    type.Name("Orbis.InputActionKind");
    type.Value<InputActionKind::Button>();
    type.Value<InputActionKind::Value>();
}

void InputBinding::Describe(TypeBuilder<InputBinding>& type)
{
    type.Name("Orbis.InputBinding");
    type.ShortForm([](const Authored& text) { return InputBinding{std::string(text.Text())}; });
    type.Required("Path", &InputBinding::Path);
    type.Member("Scale", &InputBinding::Scale);
    type.Member("ScalePerSecond", &InputBinding::ScalePerSecond);
}

void InputAction::Describe(TypeBuilder<InputAction>& type)
{
    type.Name("Orbis.InputAction");
    type.Required("Bindings", &InputAction::Bindings);
    type.Member("Kind", &InputAction::Kind);
    type.Member("TapSeconds", &InputAction::TapSeconds);
}
LIST_TYPE(InputAction);

InputAction::InputAction(const std::vector<std::string>& paths, InputActionKind kind, float tapSeconds)
    : Kind(kind), TapSeconds(tapSeconds)
{
    for (const std::string& path : paths)
        Bindings.push_back({path});
}

void InputAction::Enable()
{
    if (std::exchange(IsOn, true))
        return;
    // `Disable` leaves the old list in place, so without this a second switching on would add
    // every control again.
    Controls.clear();
    for (std::size_t binding = 0; binding < Bindings.size(); binding++) {
        const std::string& path = Bindings[binding].Path;
        const std::vector<Control> found = FindControls(path);
        if (found.empty())
            Console::Error(fmt::format("An input action is bound to \"{}\", which is no control; see Control.h.", path));
        // A path may stand for several controls; each keeps the index of its binding, whose scale
        // `ReadValue` needs.
        for (const Control control : found)
            Controls.push_back({control, binding});
    }
    Changes = Engine::Get<Input>().ControlChanged.Subscribe([this](Control control) {
        if (std::ranges::count(Controls, control, &BoundControl::Source))
            Follow();
    });
    // Other kinds first look at the next change. If a button held since before is then let go, the
    // value goes from 0 to 0 and nothing is raised.
    if (Kind == InputActionKind::Value && TapSeconds <= 0)
        Follow();
}

void InputAction::Disable()
{
    IsOn = false;
    Changes.End();
    // Raised last, when the action is already off and at zero for whoever asks. The empty event
    // leaves `WasReleased` false.
    if (std::exchange(Value, Vector2{0}) != Vector2{0})
        Cancelled({});
}

Vector2 InputAction::ReadValue() const
{
    // At rest `StrongestBinding` may be out of date, or there may be no bindings at all, so it
    // isn't used as an index.
    if (!IsPressed())
        return Value;
    const InputBinding& binding = Bindings[StrongestBinding];
    // With a scale of 0, 180 per second and a frame of 0.02 seconds, a stick at 0.5 reads as 0.5 *
    // 3.6 = 1.8.
    return Value * (binding.Scale + binding.ScalePerSecond * Clock::Current().RealFrameSeconds());
}

bool InputAction::WasPressedThisFrame() const
{
    return PressFrame == Clock::Current().Frame();
}

void InputAction::Follow()
{
    const Ref<InputAction> kept(this); // a subscriber may drop the last owner
    const Input& input = Engine::Get<Input>();
    Vector2 strongest{0};
    for (const auto& [control, binding] : Controls) {
        // Lengths are compared before scaling, and on a tie the control listed first wins.
        if (glm::length(input.ValueOf(control)) > glm::length(strongest)) {
            strongest = input.ValueOf(control);
            StrongestBinding = binding;
        }
    }
    // A second button pressed beside a held one leaves the strongest value the same, so it raises
    // nothing; nor does letting go of just one of them.
    const Vector2 before = std::exchange(Value, strongest);
    if (before == Value)
        return;

    const bool isTap = TapSeconds > 0;
    if (!IsPressed()) {
        // With `TapSeconds` at 0.3, a press let go after 0.2 seconds is performed, and one after
        // 0.5 is cancelled.
        const bool isShortTap = isTap && (Clock::Current().RealTime() - PressTime).TotalSeconds() <= TapSeconds;
        (isShortTap ? Performed : Cancelled)({.WasReleased = true});
        return;
    }
    if (before == Vector2{0}) {
        // Time and frame are set before `Started`, so its subscribers already get true from
        // `WasPressedThisFrame`.
        PressTime = Clock::Current().RealTime();
        PressFrame = Clock::Current().Frame();
        Started({ReadValue()});
    }
    // Asked again because a subscriber of `Started` may have switched the action off, which sets
    // the value to zero.
    if (!isTap && IsPressed())
        Performed({ReadValue()});
}

} // namespace Orbis
