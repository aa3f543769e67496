#include "game/match/input/KeyHint.h"

#include "engine/cameras/Damping.h"
#include "engine/canvas/Rectangle.h"
#include "engine/host/Engine.h"
#include "engine/input/Input.h"
#include "engine/input/InputActions.h"
#include "game/widgets/TextController.h"

#include <fmt/format.h>

#include <map>

namespace Kwex::Valdor {

static constexpr float HintSettleSeconds = 0.1f;
static constexpr float PressedScale = 0.9f;

static std::string CaptionOf(Control key)
{
    // Gamepads are lettered in several ways; most players know these.
    static const std::map<Control, std::string> captions{{Control::Arrows, "← ↑ ↓ →"}, {Control::South, "A"},
        {Control::LeftShoulder, "LB"}, {Control::RightShoulder, "RB"}, {Control::LeftStick, "L"}, {Control::RightStick, "R"}};
    const Input& input = Engine::Get<Input>();
    if (key == Control::Wasd)
        return fmt::format("{} {} {} {}", input.CaptionOf(Control::W), input.CaptionOf(Control::A), input.CaptionOf(Control::S),
            input.CaptionOf(Control::D));
    if (key >= Control::A && key <= Control::Z)
        return input.CaptionOf(key);
    const auto known = captions.find(key);
    const std::string path = PathOf(key);
    return known != captions.end() ? known->second : path.substr(path.find('/') + 1);
}

void KeyHint::Describe(TypeBuilder<KeyHint>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Common.Input.Gamepad.KeyHint");
    type.Base<Component>();
    type.Member("Action", &KeyHint::Action);
    type.Required("Text", &KeyHint::Text);
    type.Member("Moved", &KeyHint::Moved);
    type.Member("Travel", &KeyHint::Travel);
}
LIST_TYPE(KeyHint);

void KeyHint::Bind(const InputActions& actions, const std::string& map)
{
    if (!Bound)
        Engine::Get<Input>().DeviceChanged.Subscribe(*this, &KeyHint::FollowDevice);
    Bound = Ref(&actions.Get(map + "/" + Action));
    FollowDevice();
}

void KeyHint::FollowDevice()
{
    const Device device = Engine::Get<Input>().LastDevice();
    const std::string_view prefix = device == Device::Gamepad ? "Gamepad/" : "Keyboard/";
    Key = Control::None;
    for (const InputBinding& binding : Bound->GetBindings())
        for (const Control control : FindControls(binding.Path))
            if (Key == Control::None && device != Device::Touch && binding.Path.starts_with(prefix))
                Key = control;
    if (Moved && std::exchange(Shown, Vector2{0}) != Vector2{0})
        Moved->SetNudge(1, Vector2{0}); // nobody would move it back while this is hidden
    Owner().SetActive(Key != Control::None);
    if (Key == Control::Space)
        Text->SetTextKey(TextKey::key_space);
    else if (Key != Control::None)
        Text->SetText(CaptionOf(Key));
}

void KeyHint::OnUpdate()
{
    if (!Bound || !Moved)
        return;
    const bool isStick = Travel > 0;
    Vector2 wanted{0};
    if (Bound->IsPressed()) // a knob under a finger moves by itself
        wanted = isStick ? Engine::Get<Input>().ValueOf(Key) : Vector2(1, 0);
    if (wanted == Shown)
        return;
    for (int axis = 0; axis < 2; axis++)
        Shown[axis] += Damp(wanted[axis] - Shown[axis], HintSettleSeconds, Clock::Current().RealFrameSeconds());
    Moved->SetNudge(isStick ? 1 : glm::mix(1.f, PressedScale, Shown.x), Shown * Travel);
}

} // namespace Kwex::Valdor
