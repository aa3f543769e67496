#include "game/modes/truthcannons/TrcTriviaCannon.h"

#include "engine/animation/Animator.h"
#include "engine/base/Random.h"
#include "engine/cameras/VirtualCamera.h"
#include "engine/physics/Colliders.h"
#include "engine/physics/Touch.h"
#include "game/match/PawnManager.h"
#include "game/pawns/PawnController.h"
#include "game/widgets/effects/Vfx.h"

namespace Kwex::Valdor {

void Describe(TypeBuilder<CannonAnswer>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Trc.CannonAnswer");
    type.Value<CannonAnswer::True>();
    type.Value<CannonAnswer::False>();
}

void TrcTriviaCannon::Describe(TypeBuilder<TrcTriviaCannon>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Trc.TrcTriviaCannon");
    type.Base<IDynamicAnswer>();
    type.Required("Answer", &TrcTriviaCannon::Answer);
    type.Required("CorrectLandingTarget", &TrcTriviaCannon::CorrectLandingTarget);
    type.Required("WrongLandingTarget", &TrcTriviaCannon::WrongLandingTarget);
    type.Required("FirePoint", &TrcTriviaCannon::FirePoint);
    type.Required("CameraShot", &TrcTriviaCannon::CameraShot);
    type.Required("VfxShot", &TrcTriviaCannon::VfxShot);
    type.Required("VfxShotWrong", &TrcTriviaCannon::VfxShotWrong);
    type.Required("Animator", &TrcTriviaCannon::Animator);
}
LIST_TYPE(TrcTriviaCannon);

void TrcTriviaCannon::Init(Callback onPlayerEnter, bool isCorrectCannon)
{
    PlayerEnter = std::move(onPlayerEnter);
    IsCorrectCannon = isCorrectCannon;
}

Vector3 TrcTriviaCannon::GetPosition() const
{
    return Owner().Position();
}

Vector3 TrcTriviaCannon::GetPlayerTeleportPosition(bool gotRight) const
{
    const BoxCollider& box = gotRight ? *CorrectLandingTarget : *WrongLandingTarget;
    const Vector3 shares{Random::Range(-0.5f, 0.5f), 0, Random::Range(-0.5f, 0.5f)};
    return box.Owner().Position() + shares * box.Size();
}

void TrcTriviaCannon::Shoot()
{
    Animator->Play("shoot");
    VfxShot->Play();
}

void TrcTriviaCannon::ShootWrong()
{
    Animator->Play("shoot");
    VfxShotWrong->Play();
}

void TrcTriviaCannon::OnTriggerEnter(const Touch& touch)
{
    if (const ObjectRef<PawnController> pawn = PawnManager::GetPawnController(touch.Other); pawn && PlayerEnter)
        PlayerEnter(*this, *pawn);
}

} // namespace Kwex::Valdor
