/*
 * Lays a peel a little away from its owner and waits for a pawn played on this client to touch it.
 * Show sets it up and arms it through Active; the first pawn that accepts the slip disarms it. The
 * object stays in sight until Hide fades the area.
 */
#include "game/match/abilities/BananaKnockdown.h"

#include "engine/base/Random.h"
#include "engine/physics/Touch.h"
#include "game/match/PawnManager.h"
#include "game/match/abilities/AbilityEffectArea.h"
#include "game/pawns/PawnController.h"
#include "game/pawns/VectorExtensions.h"
#include "game/widgets/effects/Vfx.h"

namespace Kwex::Valdor {

void BananaKnockdown::Describe(TypeBuilder<BananaKnockdown>& type)
{
    type.Name("Kwex.Valdor.BananaKnockdown");
    type.Base<Component>();
    type.Base<IAbilityController>();
    type.Required("EffectArea", &BananaKnockdown::EffectArea);
    type.Required("VfxImpact", &BananaKnockdown::VfxImpact);
    type.Member("KnockupForce", &BananaKnockdown::KnockupForce);
    type.Member("DistanceOffsetBySize", &BananaKnockdown::DistanceOffsetBySize);
}
LIST_TYPE(BananaKnockdown);

void BananaKnockdown::Show(AbilityUse use)
{
    // Must come first: ValueOf reads the stored use, and the shift below needs Size and OwnerPawn.
    Begin(std::move(use));
    KnockdownDuration = ValueOf(ModifierType::Stun);
    if (OwnerPawn) {
        // Along the ground only: dropped in a jump, it would sink into it.
        const Vector3 away = ZeroY(Owner().Position() - OwnerPawn->Owner().Position());
        // With a size of 1.5, an offset of 0.5 and an owner 2 away, the peel moves 2 * 0.5 * 0.5 =
        // 0.5 further off. A size of 1 leaves it in place.
        Owner().SetPosition(Owner().Position() + away * (Size - 1) * DistanceOffsetBySize);
    }
    StartOwnerInvulnerableMode();
    Active = true;
    Lay();
}

void BananaKnockdown::Lay()
{
    Owner().SetRotation(FromAngles({0, Random::Range(0, 360), 0}));
    EffectArea->PlayEffect(false);
}

void BananaKnockdown::Hide()
{
    Active = false;
    EffectArea->KillAoe();
}

void BananaKnockdown::DebugPlayDeath()
{
    Lay();
    CallAfter(10, [this] { Hide(); });
}

void BananaKnockdown::OnTriggerStay(const Touch& touch)
{
    if (!Active)
        return;
    const ObjectRef<PawnController> pawn = PawnManager::GetPawnPlayedHere(touch.Other);
    // BananaTriggered stands last because it acts on the pawn, so a spared owner never gets to it.
    // Where it returns false the peel stays armed.
    if (!pawn || IsOwnerInvulnerablePawn(*pawn) || !pawn->BananaTriggered(Use.EntityServerId, KnockdownDuration))
        return;
    Active = false;
    // Takes the pawn's rotation before the push, whose direction is this object's own up.
    Owner().SetRotation(pawn->Owner().Rotation());
    VfxImpact->Play();
    touch.OtherBody->AddForce(Owner().Rotation() * Up * KnockupForce);
}

} // namespace Kwex::Valdor
