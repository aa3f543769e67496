#include "engine/input/OnScreenControl.h"

#include "engine/host/Engine.h"
#include "engine/input/Input.h"

#include <fmt/format.h>

namespace Orbis {

void OnScreenControl::Describe(TypeBuilder<OnScreenControl>& type)
{
    type.Name("Orbis.OnScreenControl");
    type.Base<Component>();
    type.Member("ControlPath", &OnScreenControl::ControlPath);
}

void OnScreenControl::SendValue(Vector2 value)
{
    if (value == Sent)
        return;
    const std::vector<Control> controls = FindControls(ControlPath);
    if (controls.size() != 1)
        throw NotFoundError(fmt::format("\"{}\" feeds \"{}\", which is no control; see Control.h.", OwnerName(), ControlPath));
    Sent = value;
    Engine::Get<Input>().Send(ControlChange{controls.front(), value});
}

} // namespace Orbis
