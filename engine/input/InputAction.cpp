#include "engine/input/InputAction.h"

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
    type.Value("Button", InputActionKind::Button);
    type.Value("Value", InputActionKind::Value);
}

void InputAction::Describe(TypeBuilder<InputAction>& type)
{
    type.Name("Orbis.InputAction");
    type.Required("Bindings", &InputAction::Bindings);
    type.Member("Kind", &InputAction::Kind);
    type.Member("TapSeconds", &InputAction::TapSeconds);
}
LIST_TYPE(InputAction);

InputAction::InputAction(std::vector<std::string> bindings, InputActionKind kind, float tapSeconds)
    : Bindings(std::move(bindings)), Kind(kind), TapSeconds(tapSeconds)
{
}

void InputAction::Enable()
{
    if (std::exchange(IsOn, true))
        return;
    Controls.clear();
    for (const std::string& path : Bindings) {
        const std::vector<Control> found = FindControls(path);
        if (found.empty())
            Console::Error(fmt::format("An input action is bound to \"{}\", which is no control; see Control.h.", path));
        Controls.insert(Controls.end(), found.begin(), found.end());
    }
    Changes = Engine::Get<Input>().ControlChanged.Subscribe([this](Control control) {
        if (std::ranges::count(Controls, control))
            Follow();
    });
    if (Kind == InputActionKind::Value && TapSeconds <= 0)
        Follow();
}

void InputAction::Disable()
{
    IsOn = false;
    Changes.End();
    if (std::exchange(Value, Vector2{0}) != Vector2{0})
        Cancelled({});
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
    for (const Control control : Controls)
        if (glm::length(input.ValueOf(control)) > glm::length(strongest))
            strongest = input.ValueOf(control);
    const Vector2 before = std::exchange(Value, strongest);
    if (before == Value)
        return;

    const bool isTap = TapSeconds > 0;
    if (!IsPressed()) {
        const bool isShortTap = isTap && (Clock::Current().RealTime() - PressTime).TotalSeconds() <= TapSeconds;
        (isShortTap ? Performed : Cancelled)({.WasReleased = true});
        return;
    }
    if (before == Vector2{0}) {
        PressTime = Clock::Current().RealTime();
        PressFrame = Clock::Current().Frame();
        Started({Value});
    }
    if (!isTap && IsPressed())
        Performed({Value});
}

} // namespace Orbis
