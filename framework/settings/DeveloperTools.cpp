#include "framework/settings/DeveloperTools.h"

#include "engine/host/Engine.h"
#include "framework/settings/BuildKind.h"

namespace Kwex::Tamber::DeveloperTools {

namespace {

/// As the engine's, it outlasts a reset of the application, and no test hands it to the next.
struct ToolsSwitch final : Orbis::System {
    bool IsOn = false;
};

} // namespace

bool AreOn()
{
    const ToolsSwitch* const tools = Orbis::Engine::Find<ToolsSwitch>();
    return HasDeveloperTools && tools && tools->IsOn;
}

void TurnOn()
{
    if (!HasDeveloperTools)
        throw Orbis::ArgumentError("A Release build has no developers' tools.");
    Orbis::Engine::Get<ToolsSwitch>().IsOn = true;
}

void TurnOff()
{
    if (ToolsSwitch* const tools = Orbis::Engine::Find<ToolsSwitch>())
        tools->IsOn = false;
}

} // namespace Kwex::Tamber::DeveloperTools
