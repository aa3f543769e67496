#include "framework/settings/DeveloperTools.h"

#include "engine/host/Engine.h"
#include "framework/settings/BuildKind.h"

namespace Kwex::Tamber::DeveloperTools {

namespace {

/// Being there is all that it does. As the engine's, it outlasts a reset of the application, and no test hands it to the next.
class ToolsSwitch final : public Orbis::System {};

} // namespace

bool AreOn()
{
    return HasDeveloperTools && Orbis::Engine::Find<ToolsSwitch>();
}

void TurnOn()
{
    if (!HasDeveloperTools)
        throw Orbis::ArgumentError("A Release build has no developers' tools.");
    Orbis::Engine::Get<ToolsSwitch>();
}

} // namespace Kwex::Tamber::DeveloperTools
