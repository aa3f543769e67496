#include "game/modes/snakes/DebugToggleInvincibility.h"

#include "engine/assets/Scenes.h"
#include "engine/physics/Collider.h"
#include "engine/widgets/Toggle.h"
#include "game/modes/snakes/MvwSnakeController.h"
#include "game/pawns/PawnController.h"

namespace Kwex::Valdor {

void DebugToggleInvincibility::Describe(TypeBuilder<DebugToggleInvincibility>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Mvw.DebugToggleInvincibility");
    type.Base<Component>();
    type.Member("Possessor", &DebugToggleInvincibility::Possessor);
}
LIST_TYPE(DebugToggleInvincibility);

void DebugToggleInvincibility::OnStarted()
{
    Owner().Find<Toggle>()->ValueChanged.Subscribe(*this, &DebugToggleInvincibility::SetInvincible);
}

void DebugToggleInvincibility::SetInvincible(bool isInvincible)
{
    for (const ObjectRef<MvwPlayerCollider>& sensor : Scenes::Current().FindAll<MvwPlayerCollider>())
        if (sensor->Owner().FindAbove<PawnController>()->PossessorMode == Possessor)
            sensor->Owner().Find<Collider>()->SetEnabled(!isInvincible);
}

} // namespace Kwex::Valdor
