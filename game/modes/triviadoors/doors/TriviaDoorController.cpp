/*
 * Lets a pawn answer a question by touching a door: the touch moves the pawn, reports the answer
 * through OnAnswered, and times the camera and effect. Init fills Answer with the question and the
 * door, and Report adds the giver to a copy, so Answer can serve the next pawn. Teleport and
 * Transition use the same TeleportationDuration, which keeps camera and effect in step with the
 * move.
 */
#include "game/modes/triviadoors/doors/TriviaDoorController.h"

#include "engine/animation/ObjectTweens.h"
#include "engine/base/Random.h"
#include "engine/physics/Touch.h"
#include "engine/text/WorldLabel.h"
#include "game/match/GameWorldEssentials.h"
#include "game/match/PawnManager.h"
#include "game/match/camera/CameraManager.h"
#include "game/pawns/PawnController.h"
#include "game/pawns/looks/PawnVfxController.h"
#include "game/widgets/effects/Vfx.h"

namespace Kwex::Valdor {

void TriviaDoorController::Describe(TypeBuilder<TriviaDoorController>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Trv.TriviaDoorController");
    type.Base<IDynamicAnswer>();
    type.Member("TeleportationDuration", &TriviaDoorController::TeleportationDuration);
    type.Required("VfxTeleportIn", &TriviaDoorController::VfxTeleportIn);
    type.Member("PointTeleportCorrect", &TriviaDoorController::PointTeleportCorrect);
    type.Member("PointTeleportWrong", &TriviaDoorController::PointTeleportWrong);
    type.Member("TeleportVariance", &TriviaDoorController::TeleportVariance);
    type.Required("DoorLabel", &TriviaDoorController::DoorLabel);
}
LIST_TYPE(TriviaDoorController);

void TriviaDoorController::Init(
    int triviaIndex, bool isCorrect, std::string triviaHint, std::string answer, std::string doorLabel, int doorIndex)
{
    Answer = {.TriviaHint = std::move(triviaHint),
        .DoorHint = std::move(answer),
        .TriviaIndex = triviaIndex,
        .DoorIndex = doorIndex,
        .IsCorrect = isCorrect};
    DoorLabel->SetText(std::move(doorLabel));
}

Vector3 TriviaDoorController::GetPosition() const
{
    constexpr float AimHeight = 2;
    // The aim is above the door's own origin: a door at height 1 gives 3.
    return Owner().Position() + Up * AimHeight;
}

void TriviaDoorController::OnTriggerEnter(const Touch& touch)
{
    const ObjectRef<PawnController> pawn = PawnManager::GetPawnController(touch.Other);
    // A network player's touch ends here, so this client neither moves that pawn nor reports its
    // answer.
    if (!pawn || pawn->PossessorMode == PossessorMode::NetworkPlayer || pawn->PossessorMode == PossessorMode::None)
        return;
    Teleport(*pawn);
    Report(*pawn);
    if (pawn->PossessorMode != PossessorMode::Npc)
        StartRoutine(Transition(pawn));
}

void TriviaDoorController::Teleport(PawnController& pawn)
{
    VfxTeleportIn->Play();
    // A pawn of any other kind is told of the teleport, but this door doesn't move it to a point.
    if (!pawn.IsLocalPlayerOrBot())
        return pawn.Teleport(TeleportationDuration);
    // Each axis gets its own share, which spreads the arrivals around the point: with a variance
    // of 2 on x, a share of -0.5 shifts the target by -1.
    const Vector3 shares{Random::Range(-1.f, 1.f), Random::Range(-1.f, 1.f), Random::Range(-1.f, 1.f)};
    const SceneObject& point = Answer.IsCorrect ? *PointTeleportCorrect : *PointTeleportWrong;
    const Tween way = TweenPosition(pawn.Owner(), point.Position() + shares * TeleportVariance, TeleportationDuration);
    // The tween is captured by value, so the callback can still complete it after this function
    // has returned.
    pawn.Teleport(TeleportationDuration, [way] { way.Complete(); });
    pawn.VfxController->PlayVfx(TeleportEffect());
}

void TriviaDoorController::Report(const PawnController& pawn)
{
    GivenAnswer given = Answer;
    given.PossessorMode = pawn.PossessorMode;
    // Answers of an Npc carry 0 in place of a player's ID.
    given.ServerPlayerId = pawn.PossessorMode == PossessorMode::Npc ? 0 : pawn.PawnPlayer.ServerID;
    OnAnswered(given);
}

Routine TriviaDoorController::Transition(ObjectRef<PawnController> pawn)
{
    // This is asked before the wait, since the pawn may be gone afterwards. The camera is switched
    // back even then, and only the effect is skipped.
    const bool isLocalPlayer = pawn->IsLocalPlayer();
    const ObjectRef<CameraManager> cameras = isLocalPlayer ? GameWorldEssentials::Essentials->CameraManager : nullptr;
    if (cameras)
        cameras->ToggleTransitionCamera(true);
    co_await Seconds(TeleportationDuration);
    if (cameras)
        cameras->ToggleTransitionCamera(false);
    if (pawn)
        pawn->VfxController->StopVfx(TeleportEffect());
}

VfxType TriviaDoorController::TeleportEffect() const
{
    // Teleport and Transition both ask here, so the effect that is stopped is the one that was
    // started.
    return Answer.IsCorrect ? VfxType::TeleportCorrect : VfxType::TeleportWrong;
}

} // namespace Kwex::Valdor
