#pragma once
#include "engine/animation/Animator.h"
#include "engine/graphics/Quality.h"
#include "engine/physics/Body.h"
#include "game/pawns/VectorExtensions.h"
#include "game/pawns/characters/GameCharacter.h"
#include "game/pawns/looks/PawnVfxController.h"
#include "game/pawns/movement/PawnMovementController.h"
#include "game/pawns/states/BaseState.h"
#include "game/pawns/states/PawnStateMachine.h"
#include "tests/game/services/BootedGame.h"
#include "tests/support/PawnYard.h"

namespace Kwex::Valdor {

/// Real pawns on a floor. Frames are as long as the quality's, Low unless a test sets another.
class PawnTest : public BootedGame {
protected:
    void SetUp() override
    {
        BootedGame::SetUp();
        SceneObject& root = Instantiate("templates/pawns/Yard.json");
        Scenes::Current().KeepAcrossLoads(root);
        Yard.emplace(root);
    }

    /// Loaded, and landed if there is ground.
    PawnController& Spawn(PossessorMode driver = PossessorMode::LocalPlayer, Vector3 place = {0, 0.05f, 0},
        std::vector<Ref<PlayerAbility>> abilities = {})
    {
        PawnController& pawn = Yard->Spawn(driver, place, std::move(abilities));
        StepUntil([&] { return pawn.Loaded; });
        Play(0.3);
        return pawn;
    }

    SceneObject& Add(std::string_view text) const
    {
        SceneObject& object = Build(text);
        object.SetParent(Yard->Root.Get());
        return object;
    }

    static double FrameSeconds() { return 1.0 / Engine::Get<Quality>().FrameCap; }
    static void Frame() { Engine::Current().Step(FrameSeconds()); }

    static void Play(double seconds, const std::function<void()>& eachFrame = {})
    {
        for (long frames = std::lround(seconds / FrameSeconds()); frames > 0; frames--) {
            Frame();
            if (eachFrame)
                eachFrame();
        }
    }

    /// How long it takes; it fails after ten.
    static double SecondsUntil(const std::function<bool()>& condition)
    {
        double seconds = 0;
        for (; !condition() && seconds < 10; seconds += FrameSeconds())
            Frame();
        EXPECT_TRUE(condition());
        return seconds;
    }

    /// Holds the stick, and doesn't let go.
    static void Steer(PawnController& pawn, Vector3 direction, double seconds)
    {
        Play(seconds, [&] { pawn.InputListener()->OnMovePerformed(direction); });
    }

    static Body& BodyOf(const PawnController& pawn) { return *pawn.MovementController->Body; }
    static Vector3 PlaceOf(const PawnController& pawn) { return BodyOf(pawn).Position(); }
    static float SpeedOf(const PawnController& pawn) { return glm::length(ZeroY(BodyOf(pawn).Velocity())); }
    static std::string StateOf(const PawnController& pawn) { return pawn.StateMachine->CurrentState()->ToString(); }
    static std::string_view MoveOf(const PawnController& pawn, int layer = 0)
    {
        return pawn.GameCharacter->Animator->StateName(layer);
    }

    std::optional<PawnYard> Yard;
};

/// Each test at both lengths of the physics step.
class PawnTestAtBothSteps : public PawnTest, public testing::WithParamInterface<QualityLevel> {
protected:
    void SetUp() override
    {
        PawnTest::SetUp();
        Engine::Get<Quality>().Force(GetParam());
    }
};

#define AT_BOTH_STEPS(Suite)                                                                                                     \
    INSTANTIATE_TEST_SUITE_P(                                                                                                    \
        At, Suite, testing::Values(QualityLevel::Low, QualityLevel::High), [](const auto& test) { return NameOf(test.param); })

} // namespace Kwex::Valdor
