#include "engine/objects/Component.h"
#include "engine/objects/SceneObject.h"
#include "engine/physics/Touch.h"
#include "game/Valdor.h"
#include "game/match/abilities/IAbilityController.h"

namespace Kwex::Valdor {

namespace {

/// Marks the collider by which hazards can destroy an ability.
class AbilityKillable final : public Component {
public:
    static void Describe(TypeBuilder<AbilityKillable>& type)
    {
        type.Name("Kwex.Valdor.AbilityKillable");
        type.Base<Component>();
        type.Required("ParentAbility", &AbilityKillable::ParentAbility);
    }

    /// Nothing happens to a preview, which has no controller.
    void Kill()
    {
        if (const ObjectRef<IAbilityController> ability = ParentAbility->Find<IAbilityController>())
            ability->DestroyAbilityByScenarioCollision();
    }

private:
    ObjectRef<SceneObject> ParentAbility;
};

/// A volume in which no ability lasts. Put it on the layer "Water" or "Ability": the layer "Volume" meets only pawns.
class AbilityKiller final : public Component {
public:
    static void Describe(TypeBuilder<AbilityKiller>& type)
    {
        type.Name("Kwex.Valdor.AbilityKiller");
        type.Base<Component>();
    }

private:
    void OnTriggerStay(const Touch& touch) override
    {
        if (const ObjectRef<AbilityKillable> killable = touch.Other.Owner().Find<AbilityKillable>())
            killable->Kill();
    }
};

LIST_TYPE(AbilityKillable, AbilityKiller);

} // namespace

} // namespace Kwex::Valdor
