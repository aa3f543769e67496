#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

/// Marks the collider by which hazards can destroy an ability.
class AbilityKillable final : public Component {
public:
    static void Describe(TypeBuilder<AbilityKillable>& type);

    /// Nothing happens to a preview, which has no controller.
    void Kill();

private:
    ObjectRef<SceneObject> ParentAbility;
};

/// A volume in which no ability lasts. Put it on the layer "Water" or "Ability": the layer "Volume" meets only pawns.
class AbilityKiller final : public Component {
public:
    static void Describe(TypeBuilder<AbilityKiller>& type);

private:
    void OnTriggerStay(const Touch& touch) override;
};

} // namespace Kwex::Valdor
