#include "game/match/obstacles/Bumpers.h"

#include "engine/animation/Animator.h"
#include "game/pawns/PawnController.h"
#include "game/pawns/looks/PawnVfxController.h"
#include "game/pawns/movement/PawnMovementController.h"

namespace Kwex::Valdor {

void CprBumper::Describe(TypeBuilder<CprBumper>& type)
{
    type.Name("Kwex.Valdor.CprBumper");
    type.Base<KineForce>();
    type.Member("Animator", &CprBumper::Animator);
}
LIST_TYPE(CprBumper);

void CprBumper::Impact(Body& body, PawnController& pawn)
{
    KineForce::Impact(body, pawn);
    pawn.MovementController->DispatchBumperHitEvent();
    if (Animator)
        Animator->SetTrigger("bounce");
    pawn.VfxController->PlayVfx(VfxType::BumperJump);
}

void JkpBumper::Describe(TypeBuilder<JkpBumper>& type)
{
    type.Name("Kwex.Valdor.JkpBumper");
    type.Base<KineForce>();
}
LIST_TYPE(JkpBumper);

void JkpBumper::Impact(Body& body, PawnController& pawn)
{
    KineForce::Impact(body, pawn);
    pawn.VfxController->PlayVfx(VfxType::BumperJump);
}

void TrcGeyzer::Describe(TypeBuilder<TrcGeyzer>& type)
{
    type.Name("Kwex.Valdor.TrcGeyzer");
    type.Base<KineForce>();
}
LIST_TYPE(TrcGeyzer);

void TrcGeyzer::Impact(Body& body, PawnController& pawn)
{
    KineForce::Impact(body, pawn);
    pawn.VfxController->PlayVfx(VfxType::InJelly);
}

} // namespace Kwex::Valdor
