#include "engine/base/Random.h"
#include "engine/navigation/NavigationGraph.h"
#include "game/match/GameStateManager.h"
#include "game/match/bots/WlfBotManager.h"
#include "game/match/clock/TimeSynchronizerManager.h"
#include "game/pawns/Spawner.h"
#include "tests/game/pawns/PawnTest.h"

#include <fmt/ranges.h>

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
        std::vector<int> Deaths; // where each took it back to
    };

    std::vector<Entrant> Race(unsigned seed)
    {
        Random::Restart(seed);
        SceneObject& round = Add(R"({"children": [{"template": "templates/worlds/Cpr/Playfield.json"}, {"name": "Managers", "components": [
            {"_t": "TimeSynchronizerManager"}, {"_t": "GameStateManager"}, {"_t": "WlfBotManager", "IsAstarCached": true}]}]})");
        std::vector<Entrant> runs;
        for (int i = 0; i < Field; i++) {
            PawnController& pawn = Yard->Spawn(PossessorMode::BotPlayer, round.FindBelow<Spawner>()->GetSpawnByIndex(i).Position());
            runs.push_back({pawn, 0.1f + 0.8f * float(i) / (Field - 1)});
        }
        StepUntil([&] { return std::ranges::all_of(runs, [](const Entrant& run) { return run.Pawn->Loaded; }); });
        for (Entrant& run : runs) {
            round.FindBelow<WlfBotManager>()->TakeControl(*run.Pawn, run.Dumbness);
            run.Pawn->MovementController->OnDie.Subscribe(round, [&run](DeathType, Vector3 back) { run.Deaths.push_back(int(back.z)); });
        }
        StepUntil([&] { return round.FindBelow<NavigationGraph>()->HasScanned(); });
        round.FindBelow<GameStateManager>()->SetGameState(LocalGameState::Active);

        for (float time = 0; time < Limit && !std::ranges::all_of(runs, &Entrant::HasArrived); time += float(FrameSeconds())) {
            Frame();
            for (Entrant& run : runs)
                Watch(run, time);
        }
        for (const Entrant& run : runs) {
            if (getenv("TRACE")) fmt::print("  {:.2f} {:5.1f} at {:.0f},{:.0f} {}\n", run.Dumbness, run.Arrival.value_or(0), PlaceOf(*run.Pawn).x, PlaceOf(*run.Pawn).z, run.Deaths);
            run.Pawn->Owner().Destroy();
        }
        round.Destroy();
        PawnYard::World().PawnManager->DebugClearPawnControllers();
        Frame();
        return runs;
    }

    static void Watch(Entrant& run, float time)
    {
        if (run.Arrival)
            return;
        const Vector3 place = PlaceOf(*run.Pawn);
        if (getenv("FOLLOW") && run.Pawn->PawnPlayer.Index == atoi(getenv("FOLLOW")) && Clock::Current().Frame() % 10 == 0) fmt::print("{:.1f}: {:.1f} {:.1f} {:.1f} {}\n", time, place.x, place.y, place.z, StateOf(*run.Pawn));
        if (place.z > FinishLine)
            run.Arrival = time;
        const bool isStuck = time - run.RestTime > LongestStandstill;
        EXPECT_FALSE(isStuck) << "a bot is stuck at " << place.x << ", " << place.y << ", " << place.z;
        if (isStuck || glm::distance(place, run.Rest) > 4) {
            run.Rest = place;
            run.RestTime = time;
        }
    }
};
AT_BOTH_STEPS(CourseTest);

TEST_P(CourseTest, BotsFinishAndNoneGetsStuck)
{
    const unsigned seeds = getenv("SEEDS") ? unsigned(atoi(getenv("SEEDS"))) : 2;
    for (unsigned seed = 1; seed <= seeds; seed++) {
        SCOPED_TRACE(seed);
        const std::vector<Entrant> runs = Race(seed);
        EXPECT_GE(std::ranges::count_if(runs, &Entrant::HasArrived), 10);
    }
}

} // namespace
} // namespace Kwex::Valdor
