/*
 * Follows one pawn through touch, catch and cage from a child object of that pawn. A touch is only
 * announced through OnPlayerCollision; others decide whether it is a catch and call Tagged.
 * Arrival in the cage then ends the catch through Release.
 */
#include "game/modes/tag/JKpPlayerCollider.h"

#include "engine/physics/Touch.h"
#include "game/pawns/PawnController.h"
#include "game/pawns/looks/PawnAnimatorController.h"
#include "game/pawns/looks/PawnVfxController.h"

namespace Kwex::Valdor {

void JKpPlayerCollider::Describe(TypeBuilder<JKpPlayerCollider>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Jkp.JKpPlayerCollider");
    type.Base<Component>();
}
LIST_TYPE(JKpPlayerCollider);

JKpPlayerCollider& JKpPlayerCollider::Of(const PawnController& pawn)
{
    // Each pawn's GameCollider has to carry this component.
    return *pawn.GameCollider->Find<JKpPlayerCollider>();
}

PawnController& JKpPlayerCollider::Pawn() const
{
    return *Owner().Parent()->Find<PawnController>();
}

void JKpPlayerCollider::OnTriggerEnter(const Touch& touch)
{
    // Only a collider directly below a pawn counts, so scenery and objects without a parent are
    // passed over.
    const SceneObject* const parent = touch.Other.Owner().Parent();
    const ObjectRef<PawnController> other = parent ? parent->Find<PawnController>() : nullptr;
    if (other && IsPlayedHere(Pawn().PossessorMode))
        OnPlayerCollision(Pawn(), *other);
}

void JKpPlayerCollider::Tagged(std::function<void()> whenGone)
{
    IsBeingCaught = true;
    Pawn().Tagged();
    // A catch that starts again replaces the former, so that two routines do not run on one pawn.
    Catch.Stop();
    Catch = StartRoutine(Pawn().AnimatorController->VfxJkpCatchSequence(std::move(whenGone)));
}

void JKpPlayerCollider::OnEnterCage()
{
    InCage = true;
    Release();
    Pawn().SetJokenpoDisplayActive(false);
}

void JKpPlayerCollider::OnLeaveCage()
{
    InCage = false;
    Pawn().LeaveCage();
}

void JKpPlayerCollider::Release()
{
    PawnController& pawn = Pawn();
    // Stopped first, or the routine could go on hiding a pawn that has just been restored.
    Catch.Stop();
    pawn.EnterCage();
    // Another client's pawn would wait for its host's effect, which one who joins late has missed.
    if (std::exchange(IsBeingCaught, false) && !pawn.IsLocalPlayerOrBot())
        pawn.VfxController->PlayVfx(VfxType::Respawn);
}

} // namespace Kwex::Valdor
