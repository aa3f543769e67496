/*
 * Makes the object's active state follow the reports of the DebugScreenManager.
 * RegisterScreenDebugListener has to be called for that, as the constructor and the start don't do
 * it.
 */
#include "game/debug/round/cheats/QualificationTriggerCheat.h"

#include "engine/objects/SceneObject.h"
#include "framework/application/Lookups.h"
#include "game/widgets/debug/DebugSwitches.h"

namespace Kwex::Valdor {

void QualificationTriggerCheat::Describe(TypeBuilder<QualificationTriggerCheat>& type)
{
    type.Name("Kwex.Valdor.Debug.QualificationTriggerCheat");
    type.Base<QualifyTrigger>();
}
LIST_TYPE(QualificationTriggerCheat);

void QualificationTriggerCheat::RegisterScreenDebugListener()
{
    GetPersistentObject<DebugScreenManager>()->RegisterListener(*this);
}

void QualificationTriggerCheat::OnScreenDebugUpdated(bool isEnabled)
{
    // Switches the whole object, not just this component.
    Owner().SetActive(isEnabled);
}

} // namespace Kwex::Valdor
