/*
 * Carries a snake's touch to the pawn it bites. The hitbox passes the touch to the player's
 * collider, which asks the snake whether it bites and, if so, raises OnSnakeCollision.
 * SetSnakeCollider switches Bites and the trigger together, so whoever moves the snake decides
 * when a touch counts.
 */
#include "game/modes/snakes/MvwSnakeController.h"

#include "engine/animation/Animator.h"
#include "engine/physics/Touch.h"
#include "game/modes/snakes/MvwViews.h"
#include "game/pawns/PawnController.h"

namespace Kwex::Valdor {

void MvwSnakeController::Describe(TypeBuilder<MvwSnakeController>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Mvw.MvwSnakeController");
    type.Base<Component>();
    type.Base<IMover>();
    type.Required("SnakeAnimator", &MvwSnakeController::SnakeAnimator);
    type.Required("SnakeView", &MvwSnakeController::SnakeView);
    type.Required("SnakeTrigger", &MvwSnakeController::SnakeTrigger);
}
LIST_TYPE(MvwSnakeController);

void MvwSnakeController::AnimateSnakeMove()
{
    SnakeAnimator->SetBool("moving", true);
}

void MvwSnakeController::AnimateSnakeStop()
{
    SnakeAnimator->SetBool("moving", false);
}

bool MvwSnakeController::SetSnakeCollider(bool state)
{
    // The new state is stored and the old one compared, so the trigger is switched only on a
    // change, and the caller can act once when it flips.
    if (std::exchange(Bites, state) == state)
        return false;
    SnakeTrigger->SetEnabled(state);
    return true;
}

bool MvwSnakeController::SnakeAttack()
{
    // The flash comes even when the snake no longer bites.
    SnakeView->SnakeAttack();
    return Bites;
}

void MvwSnakeHitbox::Describe(TypeBuilder<MvwSnakeHitbox>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Mvw.MvwSnakeHitbox");
    type.Base<Component>();
    type.Required("ParentSnake", &MvwSnakeHitbox::ParentSnake);
}
LIST_TYPE(MvwSnakeHitbox);

void MvwSnakeHitbox::OnTriggerEnter(const Touch& touch)
{
    if (const ObjectRef<MvwPlayerCollider> player = touch.Other.Owner().Find<MvwPlayerCollider>())
        player->SnakeHit(*ParentSnake);
}

void MvwPlayerCollider::Describe(TypeBuilder<MvwPlayerCollider>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Mvw.MvwPlayerCollider");
    type.Base<Component>();
}
LIST_TYPE(MvwPlayerCollider);

void MvwPlayerCollider::SnakeHit(MvwSnakeController& snake)
{
    PawnController& pawn = *Owner().FindAbove<PawnController>();
    // The order matters: SnakeAttack makes the snake flash, so it must not run for a pawn that is
    // played elsewhere.
    if (IsPlayedHere(pawn.PossessorMode) && snake.SnakeAttack())
        OnSnakeCollision(pawn);
}

} // namespace Kwex::Valdor
