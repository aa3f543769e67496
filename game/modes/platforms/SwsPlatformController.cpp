/*
 * Lifts one pillar out of the liquid and shows how near it is to going under. Init comes first,
 * since OnUpdate does nothing until the foam ring has the water as its source. RisePlatform stops
 * a climb under way, has PlaceAt put the pillar where it should be by now, and leaves the rest to
 * the Rise routine. TargetHeight changes at once, while Position() catches up over the physics
 * steps.
 */
#include "game/modes/platforms/SwsPlatformController.h"

#include "engine/graphics/Drawable.h"
#include "engine/graphics/Material.h"
#include "engine/host/Engine.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "engine/physics/PositionConstraint.h"
#include "game/match/GameWorldEssentials.h"
#include "game/match/PawnManager.h"
#include "game/pawns/PawnController.h"
#include "game/pawns/VectorExtensions.h"
#include "game/pawns/movement/PawnMovementController.h"
#include "game/widgets/effects/Vfx.h"

namespace Kwex::Valdor {

void SwsPlatformController::Describe(TypeBuilder<SwsPlatformController>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Sws.SwsPlatformController");
    type.Base<Component>();
    type.Base<IMover>();
    type.Required("Width", &SwsPlatformController::Width);
    type.Required("Height", &SwsPlatformController::Height);
    type.Member("WaterLineSpawnOffset", &SwsPlatformController::WaterLineSpawnOffset);
    type.Required("Body", &SwsPlatformController::Body);
    type.Required("PositionConstraint", &SwsPlatformController::PositionConstraint);
    type.Required("Blush", &SwsPlatformController::Blush);
    type.Required("VfxWater", &SwsPlatformController::VfxWater);
    type.Required("LiquidMesh", &SwsPlatformController::LiquidMesh);
    type.Member("LiquidMaterialUVScrollRange", &SwsPlatformController::LiquidMaterialUVScrollRange);
}
LIST_TYPE(SwsPlatformController);

void SwsPlatformController::Init(SceneObject& water)
{
    TargetHeight = Position().y;
    PositionConstraint->Source = water;
    PositionConstraint->Weight = 1;
}

bool SwsPlatformController::IsBelow(Vector3 feet, float aside) const
{
    // Above a flat top the closest point lies straight below the feet, so the distance is 0;
    // beside the pillar it is the gap. Height is not tested here: PlaceAt does that itself.
    return Distance2d(Owner().Find<Collider>()->ClosestPoint(feet), feet) <= aside;
}

Vector3 SwsPlatformController::Position() const
{
    return Body->Position();
}

Rect SwsPlatformController::MonsterRect() const
{
    const Vector2 size{Width, Height};
    // Centred on the pillar: 4 by 6 at x 10 and z 20 has its corner at (8, 17).
    return Rect::At(Vector2(Position().x, Position().z) - size / 2.f, size);
}

void SwsPlatformController::OnUpdate()
{
    constexpr float BlushesWithin = 1;
    if (!PositionConstraint->Source)
        return;
    const float freeboard = Position().y - PositionConstraint->Source->Position().y;
    PositionConstraint->Owner().SetActive(freeboard > 0);
    // A rising pillar also passes through the first metre above the liquid, so without the last
    // test it would warn on its way up.
    Blush->SetActive(freeboard > 0 && freeboard < BlushesWithin && !Rising.IsRunning());
}

void SwsPlatformController::RisePlatform(float startHeight, float targetHeight, float progress, float duration)
{
    TargetHeight = targetHeight;
    Rising.Stop();
    if (progress >= 1)
        return PlaceAt(targetHeight);

    // With start 10, target 14, offset -1 and one second, the bottom is 9 and the speed 5. At
    // progress 0.4 the pillar is put at 11 and climbs the other 3 in the 0.6 seconds left.
    const float bottom = startHeight + WaterLineSpawnOffset;
    PlaceAt(glm::mix(bottom, targetHeight, progress));
    VfxWater->Play();
    RunOff();
    Rising = StartRoutine(Rise((targetHeight - bottom) / duration));
}

/// After a late tick this is a long way up at once. Who stood on it comes along, or the pillar would close around them.
void SwsPlatformController::PlaceAt(float height)
{
    constexpr float Slack = 0.3f;
    const Vector3 former = Position();
    for (const ObjectRef<PawnController>& pawn : GameWorldEssentials::Essentials->PawnManager->GetPawns().Values()) {
        if (!pawn || !pawn->IsLocalPlayerOrBot())
            continue;
        Orbis::Body& rider = *pawn->MovementController->Body;
        const Vector3 feet = rider.Position();
        // From 5 to 8, feet at 4.8 come along; those at 4.6 are too far under the old top, and
        // those at 8.5 are above the new one.
        if (feet.y > former.y - Slack && feet.y < height && IsBelow(feet, Slack))
            rider.SetPosition({feet.x, height, feet.z});
    }
    Body->SetPosition({former.x, height, former.z});
}

Routine SwsPlatformController::Rise(float speed)
{
    for (Vector3 place = Position(); place.y < TargetHeight;) {
        // The clamp makes the last step land exactly on TargetHeight, which ends the loop.
        place.y = std::min(place.y + speed * Engine::StepSeconds(), TargetHeight);
        Body->MovePosition(place);
        co_await NextPhysicsStep();
    }
}

void SwsPlatformController::RunOff()
{
    constexpr float RunOffSeconds = 1.5f;
    const auto scroll
        = [material = LiquidMesh->OwnMaterial()](float offset) { material->SetVector("_UVOffset", {0, offset, 0, 0}); };
    const Vector2 range = LiquidMaterialUVScrollRange;
    scroll(range.x);
    LiquidMesh->Owner().SetActive(true);
    // An earlier tween left running would hide the mesh in the middle of this run when it
    // completes.
    RunningOff.Kill();
    RunningOff = Tween::To(
        *this, [range] { return range.x; }, scroll, range.y, RunOffSeconds)
                     .SetEase(Ease::OutSine)
                     .OnComplete([this] { LiquidMesh->Owner().SetActive(false); });
}

} // namespace Kwex::Valdor
