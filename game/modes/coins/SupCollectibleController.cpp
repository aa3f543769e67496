#include "game/modes/coins/SupCollectibleController.h"

#include "engine/physics/Touch.h"
#include "framework/motion/KinomatorBase.h"
#include "game/match/GameWorldEssentials.h"
#include "game/match/PawnManager.h"
#include "game/modes/coins/SupGameManager.h"
#include "game/pawns/PawnController.h"
#include "game/widgets/effects/Vfx.h"

namespace Kwex::Valdor {

void SupCollectibleController::Describe(TypeBuilder<SupCollectibleController>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Sup.SupCollectibleController");
    type.Base<Component>();
    type.Required("Kinomator", &SupCollectibleController::Kinomator);
    type.Required("Trigger", &SupCollectibleController::Trigger);
    type.Required("VfxCollect", &SupCollectibleController::VfxCollect);
    type.Method("DebugCollect", &SupCollectibleController::DebugCollect);
}
LIST_TYPE(SupCollectibleController);

void SupCollectibleController::Init(SupGameManager& manager, std::uint8_t id)
{
    Manager = manager;
    Id = id;
    Trigger->SetEnabled(false);
    Look().SetActive(false);
}

SceneObject& SupCollectibleController::Look() const
{
    return Owner().Child(0);
}

bool SupCollectibleController::IsColliderEnabled() const
{
    return Trigger && Trigger->IsEnabled();
}

void SupCollectibleController::Activate()
{
    Look().SetActive(true);
    Kinomator->PlayAnimation(KinomationPreset::Intro, *this, [this] {
        if (IsLeaving) // another client's pawn was quicker than this intro
            return;
        Trigger->SetEnabled(true);
        Kinomator->PlayAnimation(KinomationPreset::Idle);
    });
}

void SupCollectibleController::AnimationCollect()
{
    if (IsLeaving)
        return;
    Look().SetActive(true);
    VfxCollect->Play();
    Leave(KinomationPreset::Collect);
}

void SupCollectibleController::Deactivate()
{
    if (!IsLeaving)
        Leave(KinomationPreset::Outro);
}

void SupCollectibleController::Leave(KinomationPreset preset)
{
    constexpr float LingerSeconds = 1.5f;
    IsLeaving = true;
    Trigger->SetEnabled(false);
    Kinomator->PlayAnimation(preset);
    CallAfter(LingerSeconds, [this] { Owner().Destroy(); });
}

void SupCollectibleController::OnTriggerEnter(const Touch& touch)
{
    // Two may enter in one step, and both are told although the first has switched the trigger off.
    if (const ObjectRef<PawnController> pawn = PawnManager::GetPawnPlayedHere(touch.Other); pawn && IsColliderEnabled())
        AskFor(*pawn);
}

void SupCollectibleController::AskFor(const PawnController& pawn)
{
    Trigger->SetEnabled(false);
    Manager->LocalWantsToCollect(Id, pawn.PawnPlayer.ServerID);
}

void SupCollectibleController::DebugCollect()
{
    AskFor(*GameWorldEssentials::Essentials->PawnManager->GetLocalPawn());
}

} // namespace Kwex::Valdor
