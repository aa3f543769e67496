#include "game/match/playfield/OutOfBoundsManager.h"

#include "engine/effects/Particles.h"
#include "engine/objects/SceneObject.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Touch.h"
#include "engine/tasks/Clock.h"
#include "framework/motion/Kinomator.h"
#include "game/match/PawnManager.h"
#include "game/pawns/VectorExtensions.h"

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
        Manager->BoundsCollision(enter, *Goal, touch.Other);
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
    type.Member("KinomatorArrow", &OutOfBoundsManager::KinomatorArrow);
}
LIST_TYPE(OutOfBoundsManager);

void OutOfBoundsManager::OnStarted()
{
    for (const OutOfBoundsArea& area : OutOfBoundsAreas)
        area.Init(*this);
}

void OutOfBoundsManager::BoundsCollision(bool enter, SceneObject& areaGoal, Collider& player)
{
    if (!LocalPlayer)
        LocalPlayer = player;
    if (enter)
        CurrentGoal = areaGoal;
    AreasInContact += enter ? 1 : -1;
}

void OutOfBoundsManager::OnUpdate()
{
    if (!LocalPlayer || !CurrentGoal)
        return;
    const Vector3 position = LocalPlayer->Owner().Position();
    Indicator->SetPosition(position);
    Indicator->SetRotation(FacingAlong(CurrentGoal->Position() - position));

    // A pawn that drowns, or has its verdict, leaves every volume by losing its collider. It hasn't strayed.
    const bool isOutside = AreasInContact < 1 && LocalPlayer->IsEnabled();
    SecondsOutside = isOutside ? SecondsOutside + Clock::Current().FrameSeconds() : 0;
    ShowWarning(isOutside && SecondsOutside >= DelayToDisplayIndicator);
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
    for (const ObjectRef<Kinomator>& sign : {KinomatorWarningMessage, KinomatorArrow})
        if (sign)
            sign->PlayAnimation(show ? KinomationPreset::Intro : KinomationPreset::Outro);
}

} // namespace Kwex::Valdor
