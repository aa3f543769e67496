/*
 * Passes each change of a toggle on to the active state of one object. Nothing is applied at the
 * start, so the zone keeps the state it has in the scene until the toggle first changes.
 */
#include "game/debug/round/cheats/DebugToggleElimination.h"

#include "engine/objects/SceneObject.h"
#include "engine/widgets/Toggle.h"

namespace Kwex::Valdor {

void DebugToggleElimination::Describe(TypeBuilder<DebugToggleElimination>& type)
{
    type.Name("Kwex.Valdor.Debug.DebugToggleElimination");
    type.Base<Component>();
    // Not Required as the toggle is, yet ToggleElimination relies on it, so it has to be set
    // before the first change.
    type.Member("EliminationZone", &DebugToggleElimination::EliminationZone);
    type.Required("EliminationToggle", &DebugToggleElimination::EliminationToggle);
}
LIST_TYPE(DebugToggleElimination);

void DebugToggleElimination::OnStarted()
{
    EliminationToggle->ValueChanged.Subscribe(*this, &DebugToggleElimination::ToggleElimination);
}

void DebugToggleElimination::ToggleElimination(bool enable)
{
    EliminationZone->SetActive(enable);
}

} // namespace Kwex::Valdor
