/*
 * Moves the part of a monster that can hit. Init sets up a seeded path that begins when the fall
 * ends, and each UpdatePosition advances it, places the object on its platform and reports bounces
 * through OnBounce. The view is a separate object that listens to the events.
 */
#include "game/modes/platforms/SwsMonsterController.h"

#include "engine/physics/Touch.h"
#include "game/match/PawnManager.h"
#include "game/modes/platforms/SwsMonsterView.h"
#include "game/modes/platforms/SwsSteps.h"
#include "game/pawns/PawnController.h"

namespace Kwex::Valdor {

void SwsMonsterController::Describe(TypeBuilder<SwsMonsterController>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Sws.SwsMonsterController");
    type.Base<Component>();
    type.Required("MonsterViewPrefab", &SwsMonsterController::MonsterViewPrefab);
}
LIST_TYPE(SwsMonsterController);

void SwsMonsterController::Init(std::uint8_t id, Rect area, const SwsSpawningMonsterStep& step, TimeSpan timeSinceStart)
{
    Id = id;
    Start = step.StartTime;
    TimeSinceStart = timeSinceStart;
    Path.emplace(area, step.MonsterSpeed, step.Seed(), Start + FallTime);
    // Must come before the view is made, because Show copies this position and rotation.
    ShowPath();
    // No child: it outlasts the monster, to throw whom that has hit and to burst.
    Instantiate(MonsterViewPrefab).Find<SwsMonsterView>()->Show(*this);
}

void SwsMonsterController::UpdatePosition(TimeSpan timeSinceStart, float heightToKill)
{
    TimeSinceStart = timeSinceStart;
    // A trigger while it falls, so that pawns do not bump into something still in the air.
    Owner().Find<Collider>()->IsTrigger = Age() < FallTime;
    if (heightToKill >= Owner().Position().y)
        return Owner().Destroy();
    // Several bounces in one late tick still raise a single OnBounce.
    if (Path->AdvanceTo(timeSinceStart))
        OnBounce();
    ShowPath();
}

void SwsMonsterController::ShowPath()
{
    const Vector3 platform = Owner().Parent()->Position();
    Owner().SetLocalPosition({Path->Position.x - platform.x, 0, Path->Position.y - platform.z});
    // Yaw is measured from the z axis: a heading of (0, 1) gives 0 degrees, (1, 0) gives 90.
    Owner().SetLocalAngles({0, glm::degrees(std::atan2(Path->Direcao2.x, Path->Direcao2.y)), 0});
}

void SwsMonsterController::OnContactStay(const Touch& touch)
{
    if (const ObjectRef<PawnController> pawn = PawnManager::GetPawnPlayedHere(touch.Other); pawn && Age() >= FallTime)
        OnMonsterHitPlayer(*this, *pawn);
}

} // namespace Kwex::Valdor
