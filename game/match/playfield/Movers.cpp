#include "game/match/playfield/Movers.h"

#include "engine/animation/Animator.h"
#include "engine/assets/Scenes.h"

namespace Kwex::Valdor {

void StopMovers()
{
    for (const ObjectRef<IMover>& mover : Scenes::Current().FindAll<IMover>()) {
        const ObjectRef<Component> component = mover.As<Component>();
        component->StopAllRoutines();
        component->CancelCalls();
        component->SetEnabled(false);
        // One that is switched off would go back to its first pose.
        if (const ObjectRef<Animator> animator = component->Owner().Find<Animator>())
            animator->Speed = 0;
    }
}

} // namespace Kwex::Valdor
