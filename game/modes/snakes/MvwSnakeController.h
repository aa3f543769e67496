#pragma once
#include "engine/objects/Component.h"
#include "engine/objects/Event.h"
#include "game/Valdor.h"
#include "game/match/playfield/Movers.h"

namespace Orbis {
class Animator;
class Collider;
} // namespace Orbis

namespace Kwex::Valdor {

class MvwSnakeView;
class PawnController;

class MvwSnakeController final : public Component, public IMover {
public:
    static void Describe(TypeBuilder<MvwSnakeController>& type);

    void AnimateSnakeMove();
    void AnimateSnakeStop();
    /// Whether that was a change.
    bool SetSnakeCollider(bool state);
    /// Flashes, and tells whether it bites.
    bool SnakeAttack();

private:
    ObjectRef<Animator> SnakeAnimator;
    ObjectRef<MvwSnakeView> SnakeView;
    ObjectRef<Collider> SnakeTrigger;
    bool Bites = false;
};

class MvwSnakeHitbox final : public Component {
public:
    static void Describe(TypeBuilder<MvwSnakeHitbox>& type);

private:
    void OnTriggerEnter(const Touch& touch) override;

    ObjectRef<MvwSnakeController> ParentSnake;
};

/// On the sensor of every pawn. Only those played here are bitten: the others' clients speak for them.
class MvwPlayerCollider final : public Component {
public:
    static void Describe(TypeBuilder<MvwPlayerCollider>& type);

    void SnakeHit(MvwSnakeController& snake);

    Event<PawnController&> OnSnakeCollision;
};

} // namespace Kwex::Valdor
