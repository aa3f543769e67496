/*
 * Gives a pawn that this client moves, bots included, another speed when it enters the volume and
 * takes it back when it leaves.
 */
#include "game/match/obstacles/KineSpeedModifier.h"

#include "engine/physics/Touch.h"
#include "game/match/PawnManager.h"
#include "game/pawns/PawnController.h"
#include "game/pawns/movement/PawnMovementController.h"

namespace Kwex::Valdor {

void KineSpeedModifier::Describe(TypeBuilder<KineSpeedModifier>& type)
{
    type.Name("Kwex.Valdor.KineSpeedModifier");
    type.Base<Component>();
    type.Member("SpeedModifier", &KineSpeedModifier::SpeedModifier);
}
LIST_TYPE(KineSpeedModifier);

void KineSpeedModifier::OnTriggerEnter(const Touch& touch)
{
    if (const auto pawn = PawnManager::GetPawnController(touch.Other); pawn && pawn->IsLocalPlayerOrBot()) {
        // Set before the event, so that its listeners find the new speed in place.
        pawn->MovementController->SetSpeedModifier(SpeedModifier);
        OnEnter(*pawn);
    }
}

void KineSpeedModifier::OnTriggerExit(const Touch& touch)
{
    // The same test as on entry, so that other clients' pawns are left alone both times.
    if (const auto pawn = PawnManager::GetPawnController(touch.Other); pawn && pawn->IsLocalPlayerOrBot()) {
        pawn->MovementController->ResetSpeedModifier();
        OnExit(*pawn);
    }
}

} // namespace Kwex::Valdor
