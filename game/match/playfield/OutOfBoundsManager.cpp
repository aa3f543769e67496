#include "game/match/playfield/OutOfBoundsManager.h"

#include "engine/effects/Particles.h"
#include "engine/objects/SceneObject.h"
#include "engine/physics/Touch.h"
#include "engine/tasks/Clock.h"
#include "framework/motion/Kinomator.h"
#include "game/match/PawnManager.h"

namespace Kwex::Valdor {

void OutOfBoundsCollider::Describe(TypeBuilder<OutOfBoundsCollider>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Common.Gameplay.OutOfBoundsCollider");
    type.Base<Component>();
}
LIST_TYPE(OutOfBoundsCollider);

void OutOfBoundsCollider::Init(OutOfBoundsManager& manager, SceneObject& goal)
{
    Manager = manager;
    Goal = goal;
}

void OutOfBoundsCollider::Report(const Touch& touch, bool enter)
{
    if (PawnManager::GetPossessorMode(touch.Other) == PossessorMode::LocalPlayer)
        Manager->BoundsCollision(enter, *Goal, touch.Other.Owner());
}

void OutOfBoundsArea::Describe(TypeBuilder<OutOfBoundsArea>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Common.Gameplay.OutOfBoundsArea");
    type.Required("AreaGoal", &OutOfBoundsArea::AreaGoal);
    type.Member("Colliders", &OutOfBoundsArea::Colliders);
}

void OutOfBoundsArea::Init(OutOfBoundsManager& manager) const
{
    for (const ObjectRef<OutOfBoundsCollider>& collider : Colliders)
        collider->Init(manager, *AreaGoal);
}

void OutOfBoundsManager::Describe(TypeBuilder<OutOfBoundsManager>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Common.Gameplay.OutOfBoundsManager");
    type.Base<Component>();
    type.Member("DelayToDisplayIndicator", &OutOfBoundsManager::DelayToDisplayIndicator);
    type.Required("Indicator", &OutOfBoundsManager::Indicator);
    type.Required("PfxIndicator", &OutOfBoundsManager::PfxIndicator);
    type.Member("OutOfBoundsAreas", &OutOfBoundsManager::OutOfBoundsAreas);
    type.Member("KinomatorWarningMessage", &OutOfBoundsManager::KinomatorWarningMessage);
}
LIST_TYPE(OutOfBoundsManager);

void OutOfBoundsManager::OnStarted()
{
    for (const OutOfBoundsArea& area : OutOfBoundsAreas)
        area.Init(*this);
}

void OutOfBoundsManager::BoundsCollision(bool enter, SceneObject& areaGoal, SceneObject& player)
{
    if (!LocalPlayer)
        LocalPlayer = player;
    if (enter)
        CurrentGoal = areaGoal;
    AreasInContact += enter ? 1 : -1;

    const bool isOutside = AreasInContact < 1;
    if (isOutside && !PlayerIsOutsideBounds)
        DisplayIndicatorTargetTime = Clock::Current().GameTime() + TimeSpan::FromSeconds(DelayToDisplayIndicator);
    PlayerIsOutsideBounds = isOutside;
}

void OutOfBoundsManager::OnUpdate()
{
    if (!LocalPlayer || !CurrentGoal)
        return;
    const Vector3 way = CurrentGoal->Position() - LocalPlayer->Position();
    Indicator->SetPosition(LocalPlayer->Position());
    Indicator->SetRotation(FromAngles({0, glm::degrees(std::atan2(way.x, way.z)), 0}));
    ShowWarning(PlayerIsOutsideBounds && Clock::Current().GameTime() >= DisplayIndicatorTargetTime);
}

/// Doesn't ask the particles whether it warns: they play on until the last has faded.
void OutOfBoundsManager::ShowWarning(bool show)
{
    if (IsWarning == show)
        return;
    IsWarning = show;
    if (show)
        PfxIndicator->Play();
    else
        PfxIndicator->Stop();
    if (KinomatorWarningMessage)
        KinomatorWarningMessage->PlayAnimation(show ? KinomationPreset::Intro : KinomationPreset::Outro);
}

} // namespace Kwex::Valdor
