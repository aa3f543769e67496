/*
 * Shows a monster and outlives it: Show copies the controller's place, subscribes to its events
 * and starts the fall, while OnUpdate glides after it every frame. It ends in OnMonsterDestroy,
 * either straight from a hit or when OnUpdate finds the controller gone, as after drowning. Only
 * Lift carries the fall, so the object itself follows the platform from the start.
 */
#include "game/modes/platforms/SwsMonsterView.h"

#include "engine/animation/Animator.h"
#include "engine/base/Random.h"
#include "engine/physics/Body.h"
#include "engine/tasks/Clock.h"
#include "game/modes/platforms/SwsMonsterController.h"
#include "game/modes/platforms/SwsScenery.h"
#include "game/pawns/PawnController.h"
#include "game/pawns/VectorExtensions.h"
#include "game/pawns/movement/PawnMovementController.h"
#include "game/widgets/effects/AudioPlayer.h"
#include "game/widgets/effects/Vfx.h"

namespace Kwex::Valdor {

// A full fall takes 1 / 0.33, about 3 seconds, in line with the controller's FallTime. Change both
// together, or it would hit before it seems to land.
static constexpr float FallPace = 0.33f; // shares of the fall a second

void SwsMonsterView::Describe(TypeBuilder<SwsMonsterView>& type)
{
    type.Name("Kwex.Valdor.View.GameMode.Sws.SwsMonsterView");
    type.Base<Component>();
    type.Base<IMover>();
    type.Required("Lift", &SwsMonsterView::Lift);
    type.Required("RotationPivot", &SwsMonsterView::RotationPivot);
    type.Required("ShadowBlob", &SwsMonsterView::ShadowBlob);
    type.Required("Animator", &SwsMonsterView::Animator);
    type.Required("ExplosionVfxPrefab", &SwsMonsterView::ExplosionVfxPrefab);
    type.Required("FallAudio", &SwsMonsterView::FallAudio);
    type.Required("BounceAudio", &SwsMonsterView::BounceAudio);
}
LIST_TYPE(SwsMonsterView);

void SwsMonsterView::Show(SwsMonsterController& monster)
{
    Monster = monster;
    Owner().SetPosition(monster.Owner().Position());
    Owner().SetRotation(monster.Owner().Rotation());
    monster.OnBounce.Subscribe(*this, &SwsMonsterView::Bounce);
    monster.OnMonsterHitPlayer.Subscribe(*this, [this](SwsMonsterController&, PawnController& pawn) { Hit(pawn); });
    // One that this client hears of late must not hang in the sky while it already hits.
    StartRoutine(Fall(float(monster.Age().TotalSeconds()) * FallPace));
}

Routine SwsMonsterView::Fall(float share)
{
    constexpr float Height = 30;
    // The square makes it speed up: halfway through the time it is still at 30 * 0.75 = 22.5
    // metres. At an age of 4 seconds the share starts at 1.32, so the loop is skipped and it lands
    // at once.
    while (share < 1) {
        Lift->SetLocalPosition(Up * (Height * (1 - share * share)));
        co_await NextFrame();
        share += Clock::Current().FrameSeconds() * FallPace;
    }
    Lift->SetLocalPosition(Vector3(0));
    Animator->SetTrigger("Quicar");
    FallAudio->Play();
    ShadowBlob->SetActive(false);
}

void SwsMonsterView::OnUpdate()
{
    constexpr float YawSpeed = 90, RollSpeed = 270, TurnRate = 5, SmoothTime = 0.1f;
    // The reference is empty once the controller is destroyed, and nothing below may use it then.
    if (!Monster)
        return OnMonsterDestroy();

    const auto time = float(Clock::Current().GameTime().TotalSeconds());
    const Quaternion wanted = FromAngles({0, time * YawSpeed, IsBall ? time * RollSpeed : 0});
    // Capped at 1, or a frame longer than 0.2 seconds would turn it past the wanted rotation.
    const float share = std::min(Clock::Current().FrameSeconds() * TurnRate, 1.f);
    RotationPivot->SetLocalRotation(glm::slerp(RotationPivot->LocalRotation(), wanted, share));

    const Vector3 goal = Monster->Owner().Position();
    // Smoothed only across the ground, since the path moves in steps of 100 ms. The height is
    // taken over as it is, so that the monster does not lag behind a rising platform.
    Owner().SetPosition(GlideTowards(ZeroY(Owner().Position()), ZeroY(goal), Velocity, SmoothTime) + Up * goal.y);
}

void SwsMonsterView::Bounce()
{
    // Even odds, drawn on each client by itself; it changes only the animation and whether
    // OnUpdate adds a roll.
    IsBall = Random::Range(0.f, 1.f) > 0.5f;
    IsBall ? Animator->SetTrigger("Bola") : Animator->SetTrigger("Pulo");
    BounceAudio->Play();
}

void SwsMonsterView::Hit(PawnController& pawn)
{
    constexpr float Push = 800;
    Body& body = *pawn.MovementController->Body;
    // Pushes away from where the monster is seen, which may trail the controller a little.
    body.AddForce(Normalised(body.Position() - Owner().Position()) * Push);
    pawn.ObstacleHit();
    // Bursts now instead of waiting for OnUpdate to notice that the controller is gone.
    OnMonsterDestroy();
}

void SwsMonsterView::OnMonsterDestroy()
{
    // Placed at Lift, so one destroyed in mid-fall bursts in the air. The effect is detached and
    // started before the owner goes, so that it can play on without it.
    Vfx& explosion = *Clone(*ExplosionVfxPrefab, Lift->Position(), NoRotation).Find<Vfx>();
    explosion.DetachFromParent(true);
    explosion.Play();
    Owner().Destroy();
}

} // namespace Kwex::Valdor
