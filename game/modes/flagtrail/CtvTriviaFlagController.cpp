#include "game/modes/flagtrail/CtvTriviaFlagController.h"

#include "engine/animation/Animator.h"
#include "engine/physics/Touch.h"
#include "game/match/PawnManager.h"
#include "game/modes/flagtrail/CtvTriviaSet.h"
#include "game/pawns/PawnController.h"
#include "game/pawns/movement/PawnMovementController.h"
#include "game/widgets/modes/FlagConfig.h"

namespace Kwex::Valdor {

void CtvTriviaFlagController::Describe(TypeBuilder<CtvTriviaFlagController>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Ctv.CtvTriviaFlagController");
    type.Base<IDynamicAnswer>();
    type.Required("SpeedBoostDuration", &CtvTriviaFlagController::SpeedBoostDuration);
    type.Required("FailureStunTime", &CtvTriviaFlagController::FailureStunTime);
    type.Required("PushForce", &CtvTriviaFlagController::PushForce);
    type.Required("AnimatorGate", &CtvTriviaFlagController::AnimatorGate);
}
LIST_TYPE(CtvTriviaFlagController);

void CtvTriviaFlagController::Init(bool isCorrect, Ref<FlagConfig> config)
{
    IsCorrectFlag = isCorrect;
    Config = std::move(config);
    TakesAnswer = true;
}

void CtvTriviaFlagController::DisableTrivia()
{
    TakesAnswer = false;
    AnimatorGate->SetTrigger("inactive");
}

Vector3 CtvTriviaFlagController::GetPosition() const
{
    constexpr float RunUp = 5;
    return Owner().Position() - Owner().Rotation() * Forward * RunUp;
}

std::string CtvTriviaFlagController::GetIsoCode() const
{
    return Config->Code;
}

void CtvTriviaFlagController::OnTriggerEnter(const Touch& touch)
{
    const ObjectRef<PawnController> pawn = PawnManager::GetPawnPlayedHere(touch.Other);
    if (!pawn || !Owner().FindAbove<CtvTriviaSet>()->TakeArrival(*pawn))
        return;
    if (!pawn->IsLocalPlayer() || TakesAnswer)
        BoostOrStun(*pawn);
    if (pawn->IsLocalPlayer() && TakesAnswer)
        AnimatorGate->SetTrigger(IsCorrectFlag ? AnimatorId("correct") : AnimatorId("wrong"));
    OnPlayerEnter(*this, *pawn);
}

void CtvTriviaFlagController::BoostOrStun(PawnController& pawn) const
{
    if (IsCorrectFlag)
        return pawn.SpeedUp(SpeedBoostDuration);
    pawn.Stun(FailureStunTime);
    pawn.MovementController->Body->AddForce(Owner().Rotation() * -Forward * PushForce);
}

} // namespace Kwex::Valdor
