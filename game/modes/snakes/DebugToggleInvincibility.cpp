/*
 * Switches the colliders of the snakes' sensors on pawns off and on with a toggle, which must sit
 * on the same object as the component. The sensors are looked up anew on each change of the
 * toggle, and nothing happens in between.
 */
#include "engine/assets/Scenes.h"
#include "engine/objects/Component.h"
#include "engine/physics/Collider.h"
#include "engine/widgets/Toggle.h"
#include "game/Valdor.h"
#include "game/modes/snakes/MvwSnakeController.h"
#include "game/pawns/PawnController.h"
#include "game/pawns/PossessorMode.h"

namespace Kwex::Valdor {

namespace {

/// On a developer's switch: while that is on, snakes pass through the pawns of one kind of driver.
class DebugToggleInvincibility final : public Component {
public:
    static void Describe(TypeBuilder<DebugToggleInvincibility>& type)
    {
        type.Name("Kwex.Valdor.Controller.GameMode.Mvw.DebugToggleInvincibility");
        type.Base<Component>();
        type.Member("Possessor", &DebugToggleInvincibility::Possessor);
    }

    PossessorMode Possessor = PossessorMode::LocalPlayer;

private:
    void OnStarted() override { Owner().Find<Toggle>()->ValueChanged.Subscribe(*this, &DebugToggleInvincibility::SetInvincible); }

    void SetInvincible(bool isInvincible)
    {
        // A pawn that appears after the change keeps its collider as it is until the next one.
        for (const ObjectRef<MvwPlayerCollider>& sensor : Scenes::Current().FindAll<MvwPlayerCollider>())
            if (sensor->Owner().FindAbove<PawnController>()->PossessorMode == Possessor)
                sensor->Owner().Find<Collider>()->SetEnabled(!isInvincible);
    }
};

LIST_TYPE(DebugToggleInvincibility);

} // namespace

} // namespace Kwex::Valdor
