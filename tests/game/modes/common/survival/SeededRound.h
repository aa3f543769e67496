#pragma once
#include "engine/assets/Scenes.h"
#include "engine/graphics/Quality.h"
#include "engine/physics/Body.h"
#include "game/pawns/movement/PawnMovementController.h"
#include "tests/game/match/ScriptedRound.h"

namespace Kwex::Valdor {

/// A seeded round with seed 42 whose clock the test holds. Play never begins, so all its pawns stand where they are put.
class SeededRound : public ScriptedRound {
protected:
    static constexpr std::uint8_t Seed = 42;

    /// The first pawn is the local player's, the others are bots of this client.
    template <class Data>
    void Join(SessionType type, double seconds, int pawns = 1)
    {
        Open<Data>(type);
        Rules->AddComponent<Ecs::Seed>().Value = Seed;
        AddPlayer<Ecs::LocalPlayerTag>(0);
        for (int index = 1; index < pawns; index++)
            AddPlayer<Ecs::LocalBotTag, Ecs::Bot>(index);
        JumpTo(seconds);
        while (!PawnOf(pawns - 1)->Loaded)
            Step();
    }

    void JumpTo(double seconds)
    {
        Time() = TimeSpan::FromSeconds(seconds);
        Tick();
    }

    void RunFor(double seconds)
    {
        for (const double end = Time().TotalSeconds() + seconds; Time().TotalSeconds() < end;)
            JumpTo(Time().TotalSeconds() + HeadlessFrameSeconds);
    }

    TimeSpan& Time() const { return Rules->GetComponent<Ecs::ServerTime>().TimeSinceStart; }
    static Body& BodyOf(int index) { return *PawnOf(index)->MovementController->Body; }

    template <class T>
    static T& The()
    {
        return *Scenes::Current().Find<T>();
    }
};

class SeededRoundAtBothSteps : public SeededRound, public testing::WithParamInterface<QualityLevel> {
protected:
    SeededRoundAtBothSteps() { Engine::Get<Quality>().Force(GetParam()); }
};

} // namespace Kwex::Valdor
