#include "game/debug/round/cheats/DebugDisableBots.h"

#include "engine/objects/SceneObject.h"
#include "engine/widgets/Toggle.h"
#include "game/pawns/bots/RunnerBotController.h"

namespace Kwex::Valdor {

void DebugDisableBots::Describe(TypeBuilder<DebugDisableBots>& type)
{
    type.Name("Kwex.Valdor.Debug.DebugDisableBots");
    type.Base<Component>();
}
LIST_TYPE(DebugDisableBots);

void DebugDisableBots::OnStarted()
{
    Owner().Find<Toggle>()->ValueChanged.Subscribe(*this, &ToggleDisableBots);
}

void DebugDisableBots::ToggleDisableBots(bool disabled)
{
    RunnerBotController::Disabled = disabled;
}

} // namespace Kwex::Valdor
