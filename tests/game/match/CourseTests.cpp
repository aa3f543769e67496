#include "engine/base/Random.h"
#include "engine/navigation/NavigationGraph.h"
#include "game/match/GameStateManager.h"
#include "game/match/bots/WlfBotManager.h"
#include "game/match/clock/TimeSynchronizerManager.h"
#include "game/pawns/Spawner.h"
#include "game/pawns/bots/LogBotManager.h"
#include "game/pawns/bots/RunnerBotController.h"
#include "tests/game/pawns/PawnTest.h"

#include <set>

namespace Kwex::Valdor {
namespace {

/// Sixteen bots on the bumper race's course, without a server, which would fill free places by itself.
class CourseTest : public PawnTestAtBothSteps {
protected:
    static constexpr int Field = 16;
    static constexpr float Limit = 150, FinishLine = 356, LongestStandstill = 20;

    struct Entrant {
        bool HasArrived() const { return Arrival.has_value(); }

        ObjectRef<PawnController> Pawn;
        float Dumbness;
        std::optional<float> Arrival;
        Vector3 Rest{0}; // where it has been since RestTime, give or take a few metres
        float RestTime = 0;
        bool TookBridge = false;
    };

    SceneObject& AddRound() const
    {
        return Add(R"({"children": [{"template": "templates/worlds/Cpr/Playfield.json"}, {"name": "Managers", "components": [
            {"_t": "TimeSynchronizerManager"}, {"_t": "GameStateManager"}, {"_t": "WlfBotManager", "IsAstarCached": true}]}]})");
    }

    std::vector<Entrant> Race(unsigned seed)
    {
        Random::Restart(seed);
        SceneObject& round = AddRound();
        std::vector<Entrant> entrants;
        for (int i = 0; i < Field; i++) {
            PawnController& pawn
                = Yard->Spawn(PossessorMode::BotPlayer, round.FindBelow<Spawner>()->GetSpawnByIndex(i).Position());
            entrants.push_back({pawn, 0.1f + 0.8f * float(i) / (Field - 1)});
        }
        StepUntil([&] { return std::ranges::all_of(entrants, [](const Entrant& entrant) { return entrant.Pawn->Loaded; }); });
        for (Entrant& entrant : entrants)
            round.FindBelow<WlfBotManager>()->TakeControl(*entrant.Pawn, entrant.Dumbness);
        StepUntil([&] { return round.FindBelow<NavigationGraph>()->HasScanned(); });
        round.FindBelow<GameStateManager>()->SetGameState(LocalGameState::Active);

        for (float time = 0; time < Limit && !std::ranges::all_of(entrants, &Entrant::HasArrived);
            time += float(FrameSeconds())) {
            Frame();
            for (Entrant& entrant : entrants)
                Watch(entrant, time);
        }
        for (const Entrant& entrant : entrants)
            entrant.Pawn->Owner().Destroy();
        round.Destroy();
        PawnYard::World().PawnManager->DebugClearPawnControllers();
        Frame();
        return entrants;
    }

    static void Watch(Entrant& entrant, float time)
    {
        if (entrant.Arrival)
            return;
        const Vector3 place = PlaceOf(*entrant.Pawn);
        entrant.TookBridge |= place.x < -33 && place.z > 190;
        if (place.z > FinishLine)
            entrant.Arrival = time;
        const bool isStuck = time - entrant.RestTime > LongestStandstill;
        EXPECT_FALSE(isStuck) << "a bot is stuck at " << place.x << ", " << place.y << ", " << place.z;
        if (isStuck || glm::distance(place, entrant.Rest) > 4) {
            entrant.Rest = place;
            entrant.RestTime = time;
        }
    }
};
AT_BOTH_STEPS(CourseTest);

TEST_P(CourseTest, FromADriftingLogABotStepsOntoAMooredOneAtOnce)
{
    SceneObject& round = AddRound();
    const ObjectRef<SceneObject> log = round.At("Playfield/River/Logs").Children()[3]; // of the row before those
    for (const float place : {-6, -5}) {
        StepUntil([&] { return std::abs(log->Position().x - place) < 0.2; });
        PawnController& pawn = Spawn(PossessorMode::BotPlayer, log->Position() + Up * 0.05f);
        round.FindBelow<WlfBotManager>()->TakeControl(pawn, 0);
        round.FindBelow<LogBotManager>()->AddBot(*pawn.Owner().Find<RunnerBotController>());
        EXPECT_LT(SecondsUntil([&] { return pawn.MovementController->IsGrounded && PlaceOf(pawn).z > 188; }), 2.2);
        pawn.Owner().Destroy();
    }
}

TEST_P(CourseTest, BotsFinishByBothWaysAndNoneGetsStuck)
{
    std::set<bool> ways;
    for (const unsigned seed : {1u, 2u}) {
        SCOPED_TRACE(seed);
        const std::vector<Entrant> entrants = Race(seed);
        EXPECT_GE(std::ranges::count_if(entrants, &Entrant::HasArrived), 10);
        for (const Entrant& entrant : entrants)
            if (entrant.Arrival)
                ways.insert(entrant.TookBridge);
    }
    EXPECT_EQ(ways.size(), 2);
}

} // namespace
} // namespace Kwex::Valdor
