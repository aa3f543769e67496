#pragma once
#include "engine/assets/Scenes.h"
#include "engine/physics/Collider.h"
#include "framework/analytics/LoggerSink.h"
#include "game/match/SpectatorManager.h"
#include "game/match/camera/CameraManager.h"
#include "game/pawns/bots/IDynamicAnswer.h"
#include "game/pawns/movement/PawnMovementController.h"
#include "game/widgets/TextController.h"
#include "tests/game/pawns/PawnTest.h"
#include "tests/support/RoundTest.h"

namespace Kwex::Valdor {

/// A race with questions, at both lengths of the physics step.
class QuizTest : public RoundTest, public testing::WithParamInterface<QualityLevel> {
protected:
    /// Returns when the intro is over too.
    void BeginQuiz(std::string round, int players = 5)
    {
        Backend.Control("round-cut off");
        Begin({.Round = std::move(round), .Seed = 1, .Players = players});
        Engine::Get<Quality>().Force(GetParam());
        PlayFor(0.5);
        LoggerSink::Take();
    }

    static SceneObject& Match() { return *World().Owner().Parent(); }
    static SceneObject& Hud(std::string_view path) { return Match().At("Canvas/SafeArea/Hud").At(path); }
    static std::string HudText(std::string_view path) { return Hud(path).Find<TextController>()->CurrentText(); }

    static SceneObject& AnswerAt(std::string_view section, bool isCorrect)
    {
        for (const ObjectRef<IDynamicAnswer>& answer : Match().At("Playfield").At(section).FindAllBelow<IDynamicAnswer>())
            if (answer->IsCorrectAnswer() == isCorrect)
                return answer->Owner();
        throw NotFoundError("The section has no such answer.");
    }

    static std::vector<ObjectRef<PawnController>> Bots()
    {
        std::vector<ObjectRef<PawnController>> bots = Scenes::Current().FindAll<PawnController>();
        std::erase(bots, LocalPawn());
        return bots;
    }

    static void Put(PawnController& pawn, Vector3 place) { pawn.MovementController->Body->SetPosition(place); }
    static bool IsSolid(const PawnController& pawn) { return pawn.CharacterCollider->IsRunning(); }
    static bool HasBaseCamera() { return World().CameraManager->CurrentCamera == World().CameraManager->BaseCamera; }

    /// Since it was last asked.
    static std::ptrdiff_t AnswersReported()
    {
        return std::ranges::count_if(
            LoggerSink::Take(), [](const std::string& report) { return report.find("trivia_answer") != std::string::npos; });
    }
};

} // namespace Kwex::Valdor
