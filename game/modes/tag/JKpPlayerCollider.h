#pragma once
#include "engine/objects/Component.h"
#include "engine/objects/Event.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

class PawnController;

/// On a pawn's sensor: tells whom a pawn of this client touches, and sees any pawn through its catch and the cage.
class JKpPlayerCollider final : public Component {
public:
    static void Describe(TypeBuilder<JKpPlayerCollider>& type);

    static JKpPlayerCollider& Of(const Valdor::PawnController& pawn);

    /// The pawn freezes and fades; `whenGone` is to take it to the cage.
    void Tagged(std::function<void()> whenGone);
    void OnEnterCage();
    void OnLeaveCage();

    /// Ends a catch wherever the pawn is: it is seen, solid and free to move again.
    void Release();

    Event<Valdor::PawnController&, Valdor::PawnController&> OnPlayerCollision; ///< its own, and the other
    bool InCage = false;
    bool IsBeingCaught = false; ///< from the catch until it arrives in the cage

private:
    void OnTriggerEnter(const Touch& touch) override;
    Valdor::PawnController& Pawn() const;

    RoutineHandle Catch;
};

} // namespace Kwex::Valdor
