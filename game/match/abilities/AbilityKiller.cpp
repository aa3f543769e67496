#include "game/match/abilities/AbilityKiller.h"

#include "engine/objects/SceneObject.h"
#include "engine/physics/Touch.h"
#include "game/match/abilities/IAbilityController.h"

namespace Kwex::Valdor {

void AbilityKillable::Describe(TypeBuilder<AbilityKillable>& type)
{
    type.Name("Kwex.Valdor.AbilityKillable");
    type.Base<Component>();
    type.Required("ParentAbility", &AbilityKillable::ParentAbility);
}
LIST_TYPE(AbilityKillable);

void AbilityKillable::Kill()
{
    if (const ObjectRef<IAbilityController> ability = ParentAbility->Find<IAbilityController>())
        ability->DestroyAbilityByScenarioCollision();
}

void AbilityKiller::Describe(TypeBuilder<AbilityKiller>& type)
{
    type.Name("Kwex.Valdor.AbilityKiller");
    type.Base<Component>();
}
LIST_TYPE(AbilityKiller);

void AbilityKiller::OnTriggerStay(const Touch& touch)
{
    if (const ObjectRef<AbilityKillable> killable = touch.Other.Owner().Find<AbilityKillable>())
        killable->Kill();
}

} // namespace Kwex::Valdor
