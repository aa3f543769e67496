#pragma once
#include "engine/input/Input.h"
#include "game/application/round/RoundAlone.h"
#include "game/match/GameCanvasEssentials.h"
#include "game/match/GameStateManager.h"
#include "game/match/GameWorldEssentials.h"
#include "game/match/PawnManager.h"
#include "game/match/input/InputManager.h"
#include "game/pawns/PawnController.h"
#include "tests/support/ApplicationTest.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

/// A real round against the stepped server, entered as `./play --round` does. Once it has begun, let time pass with PlayUntil and
/// PlayFor only: other steps leave the server behind.
class RoundTest : public ApplicationTest {
protected:
    ~RoundTest() override { Round.reset(); }

    /// Returns with the start scene loaded.
    void Order(RoundOptions options, RoundAlone::Player player = RoundAlone::Player::TestsOwn)
    {
        Round.reset();
        Round.emplace(std::move(options), BackendControl(Backend.Folder()), player);
        RunningGame::LoadStartScene();
    }

    /// Returns when the player has the controls.
    void Begin(RoundOptions options, RoundAlone::Player player = RoundAlone::Player::TestsOwn)
    {
        Order(std::move(options), player);
        PlayUntil(IsInPlay);
    }

    /// Throws, and so fails the test, where the round is over first.
    void PlayUntil(const std::function<bool()>& condition)
    {
        if (!Round->RunUntil(condition))
            throw Error("The round ended before what the test waited for:\n" + Round->Log().ToString());
    }

    void PlayFor(double seconds)
    {
        const TimeSpan end = Clock::Current().RealTime() + TimeSpan::FromSeconds(seconds);
        PlayUntil([end] { return Clock::Current().RealTime() >= end; });
    }

    /// A switch of the backend that is about the local player: `Switch("qualify")`, `Switch("udp", "loss 10")`.
    std::string Switch(std::string_view name, std::string_view rest = {}) const
    {
        return Backend.Control(fmt::format("{} {} {}", name, Round->PlayerId(), rest));
    }

    static GameWorldEssentials& World() { return *GameWorldEssentials::Essentials; }
    static GameCanvasEssentials& Display() { return *GameCanvasEssentials::Essentials; }

    static bool IsIn(LocalGameState state)
    {
        return GameWorldEssentials::Essentials && World().GameStateManager->GetCurrentState() == state;
    }
    static bool IsInPlay() { return IsIn(LocalGameState::Active); }

    /// Absent once it is eliminated.
    static ObjectRef<PawnController> LocalPawn() { return World().PawnManager->GetLocalPawn(); }

    std::optional<RoundAlone> Round;
};

} // namespace Kwex::Valdor
