#include "game/pawns/states/ReactionStates.h"

#include "engine/physics/Body.h"
#include "game/pawns/PawnController.h"
#include "game/pawns/looks/PawnAnimatorController.h"
#include "game/pawns/looks/PawnVfxController.h"
#include "game/pawns/movement/PawnJumpController.h"
#include "game/pawns/movement/PawnMovementController.h"
#include "game/pawns/states/ModeStates.h"
#include "game/session/output/IServerOutputSystem.h"
#include "game/widgets/modes/PawnGameplayConfig.h"

namespace Kwex::Valdor {

void SlippingOnBananaState::Init()
{
    PawnController& pawn = Pawn();
    if (pawn.ServerOutputSystem)
        pawn.ServerOutputSystem->SendDestroyEntity(BananaServerId, pawn.PawnPlayer.ServerID);
    pawn.StartInvulnerableMode(Duration);
    Replace<KnockdownState>(Duration);
}

void KnockdownState::Init()
{
    AnimatorController().SetKnockdown(true);
    VfxController().PlayVfx(VfxType::Knockdown);
    StartPopTimer(Pawn().GetDizzyDuration(Duration));
}

PawnStateResult KnockdownState::WillLeaveStack()
{
    AnimatorController().SetKnockdown(false);
    VfxController().StopVfx(VfxType::Knockdown);
    return PawnStateResult::None;
}

void AwayState::ComeBackAfterRespawnTime(DeathType death)
{
    const float seconds = Pawn().GameplayConfig->RespawnTime;
    Death = death;
    Waiting = Pawn().CallAfter(seconds, [self = Ref(this)] {
        self->MovementController().Respawn(self->Death);
        self->Pawn().StartInvulnerableMode(0);
    });
    StartPopTimer(seconds);
}

/// At the end of its round its picture is taken, for which it comes back at once.
void AwayState::WillLeaveTop(const BaseState& newState)
{
    if (!Waiting.IsRunning() || !dynamic_cast<const QualifiedOrEliminated*>(&newState))
        return;
    Waiting.Stop();
    ComeBack(Death);
}

void ShockState::Init()
{
    VfxController().PlayVfx(VfxType::DeathShock);
    AnimatorController().HideVisualElements(true);
    MovementController().Freeze(Freeze::All);
    ComeBackAfterRespawnTime(DeathType::Shocked);
}

void ShoveState::Init()
{
    constexpr float LoseControlDuration = 0.15f;
    constexpr float VfxDuration = 0.85f;
    const float loseControl = Pawn().GetDizzyDuration(LoseControlDuration);
    const float reel = Pawn().GetDizzyDuration(VfxDuration);
    Pawn().StartRoutine(Shove(loseControl, reel));
    StartPopTimer(loseControl + reel);
}

void ShoveState::OnObstacleHit()
{
    Replace<ShoveState>();
}

void ShoveState::OnTagged()
{
    Replace<TaggedState>();
}

Routine ShoveState::Shove(float loseControlDuration, float vfxDuration)
{
    AnimatorController().SetRagdoll(true);
    JumpController().LoseControl();
    MovementController().SuppressGroundCheck();
    co_await Seconds(loseControlDuration);
    VfxController().PlayVfx(VfxType::KnockbackImpact);
    co_await Seconds(vfxDuration);
    MovementController().SetGrounded(false); // so that it lands anew, for a jump that waits below
    AnimatorController().SetRagdoll(false);
}

void DizzyState::Init()
{
    AnimatorController().SetDizzy(true);
    VfxController().PlayVfx(VfxType::Stun);
    StartPopTimer(Pawn().GetDizzyDuration(OriginalDuration));
}

PawnStateResult DizzyState::WillLeaveStack()
{
    AnimatorController().SetDizzy(false);
    VfxController().StopVfx(VfxType::Stun);
    return PawnStateResult::None;
}

void DrownState::Init()
{
    VfxController().PlayVfx(Respawn ? VfxType::DeathDrown : VfxType::DeathAcid);
    MovementController().Freeze(Freeze::All);
    if (Respawn)
        return ComeBackAfterRespawnTime(DeathType::Fall);
    AnimatorController().SetDizzy(true);
    StartPopTimer(Pawn().GameplayConfig->RespawnTime);
}

void TeleportState::Init()
{
    Floating = Pawn().StartRoutine(Float());
    StartPopTimer(Duration);
}

void TeleportState::OnTeleport(float duration)
{
    Floating.Stop(); // its end would make the pawn solid in the middle of the next
    MovementController().DispatchTeleportEvent();
    Replace<TeleportState>(duration);
}

void TeleportState::WillLeaveTop(const BaseState& newState)
{
    if (!dynamic_cast<const QualifiedOrEliminated*>(&newState))
        return;
    Floating.Stop();
    Land();
    if (const auto arrive = std::exchange(Pawn().Arrive, {}))
        arrive();
}

Routine TeleportState::Float()
{
    PawnMovementController& movement = MovementController();
    movement.Body->SetVelocity({});
    movement.Body->Sleep();
    movement.Body->UsesGravity = false;
    movement.SetColliderActive(false);

    if (const int wholeSeconds = int(Duration); wholeSeconds > 0)
        co_await Seconds(wholeSeconds);
    Land();
}

void TeleportState::Land() const
{
    PawnMovementController& movement = MovementController();
    movement.Body->Wake();
    movement.Body->UsesGravity = true;
    movement.SetColliderActive(true);
    movement.DispatchTeleportEvent();
}

void PoofState::Init()
{
    AnimatorController().HideVisualElements(true);
    MovementController().Freeze(Freeze::All);
    VfxController().PlayVfx(VfxType::DeathSnakePoof);
}

void QualifiedOrEliminated::Init()
{
    AnimatorController().StopPlaying(Qualified);
    // The states of both lie below for good. The last thought bubbles would fly on before somebody's face in the close-up.
    VfxController().Ban(VfxType::Answering);
    VfxController().StopVfx(VfxType::Knockdown);
    if (Qualified)
        Cheer();
    if (MovementController().IsGrounded)
        OnGrounded();
}

/// Whatever has just befallen it: the last two may fall or drown in one moment, and one of them wins.
void QualifiedOrEliminated::Cheer() const
{
    if (Pawn().IsGoneForGood)
        ComeBackForPicture();
    AnimatorController().SetDizzy(false);
    VfxController().StopVfx(VfxType::Stun);
    VfxController().Ban(VfxType::DeathAcid);
    VfxController().PlayVfx(VfxType::VictoryCheer);
}

/// Frozen, it keeps to its pose, whatever becomes of the ground.
void QualifiedOrEliminated::Step()
{
    if (MovementController().Body->Locks != BodyLocks::All)
        BaseState::Step();
}

/// After the end of its round that is no death.
void QualifiedOrEliminated::ComeBackForPicture() const
{
    Pawn().IsGoneForGood = false;
    MovementController().ReturnToSafePlace();
    MovementController().StepAside();
    VfxController().PlayVfx(VfxType::Respawn);
}

/// Who was in mid-jump: sinking to the bottom of the map would leave the picture empty.
void QualifiedOrEliminated::OnFallIntoWater(bool respawn)
{
    if (respawn)
        ComeBackForPicture();
}

/// Likewise. But a mode may let the bots that are out fall only now, and for good.
void QualifiedOrEliminated::OnFallOffMap(bool respawn)
{
    if (respawn || Qualified || Pawn().IsLocalPlayer())
        ComeBackForPicture();
    else
        BaseState::OnFallOffMap(respawn);
}

void QualifiedOrEliminated::OnGrounded()
{
    MovementController().Freeze(Freeze::All);
}

} // namespace Kwex::Valdor
