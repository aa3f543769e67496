#include "engine/animation/Animator.h"
#include "game/match/obstacles/KineForce.h"
#include "game/pawns/PawnController.h"
#include "game/pawns/looks/PawnVfxController.h"
#include "game/pawns/movement/PawnMovementController.h"

// The forces that show something on the pawn they throw.
namespace Kwex::Valdor {

namespace {

/// Also tells the pawn's bot, which then aims for a landing.
class CprBumper final : public KineForce {
public:
    static void Describe(TypeBuilder<CprBumper>& type)
    {
        type.Name("Kwex.Valdor.CprBumper");
        type.Base<KineForce>();
        type.Member("Animator", &CprBumper::Animator);
    }

private:
    void Impact(Body& body, PawnController& pawn) override
    {
        KineForce::Impact(body, pawn);
        pawn.MovementController->DispatchBumperHitEvent();
        if (Animator)
            Animator->SetTrigger("bounce");
        pawn.VfxController->PlayVfx(VfxType::BumperJump);
    }

    ObjectRef<Orbis::Animator> Animator;
};

class JkpBumper final : public KineForce {
public:
    static void Describe(TypeBuilder<JkpBumper>& type)
    {
        type.Name("Kwex.Valdor.JkpBumper");
        type.Base<KineForce>();
    }

private:
    void Impact(Body& body, PawnController& pawn) override
    {
        KineForce::Impact(body, pawn);
        pawn.VfxController->PlayVfx(VfxType::BumperJump);
    }
};

class TrcGeyzer final : public KineForce {
public:
    static void Describe(TypeBuilder<TrcGeyzer>& type)
    {
        type.Name("Kwex.Valdor.TrcGeyzer");
        type.Base<KineForce>();
    }

private:
    void Impact(Body& body, PawnController& pawn) override
    {
        KineForce::Impact(body, pawn);
        pawn.VfxController->PlayVfx(VfxType::InJelly);
    }
};

LIST_TYPE(CprBumper, JkpBumper, TrcGeyzer);

} // namespace

} // namespace Kwex::Valdor
