#pragma once
#include "engine/objects/ObjectRef.h"
#include "engine/tasks/Task.h"
#include "game/application/round/BackendControl.h"
#include "game/application/round/RoundLog.h"
#include "game/application/round/RoundOptions.h"

#include <chrono>
#include <stop_token>

namespace Kwex::Valdor {

class BaseMultiplayerGameScene;
class IGameSession;

/// One round by itself, for `./play --round` and for tests. At the end of the boot it has the local backend open a match with that
/// round, which the game then enters as it would any match that it finds running. Make it before the start scene is loaded.
class RoundAlone {
public:
    enum class Player {
        AtTheWindow,
        Autopilot, ///< without a window, as the next
        TestsOwn,  ///< the pawn is left to the input
    };

    /// Throws one plain sentence for a round that can't be played.
    RoundAlone(RoundOptions options, BackendControl backend, Player player);
    RoundAlone(const RoundAlone&) = delete;
    ~RoundAlone();

    /// Runs the engine without a window. False where the outro is over first. Throws where the round can't be had, or stalls.
    ///
    /// The server's clock moves only with these frames, so on a slow machine nothing is missed: with nobody else in the round as
    /// fast as the machine can, and never faster than real time with the other clients of a test, which live in its process.
    /// With other people the clock runs by itself.
    bool RunUntil(const std::function<bool()>& condition);
    void RunToEnd()
    {
        RunUntil([] { return false; });
    }

    /// Whoever runs the engine in another way calls it after each frame.
    void Watch();

    bool HasEnded() const { return IsOver; }
    const RoundLog& Log() const { return Notes; }

    /// Absent before it has opened, and after it has gone.
    ObjectRef<BaseMultiplayerGameScene> Scene() const;

    /// As the backend's switches name the local player.
    const std::string& PlayerId() const { return Who; }

private:
    bool IsStepped() const { return Steering == Player::TestsOwn || (Steering == Player::Autopilot && Options.People == 1); }
    void CheckPlayable() const;
    Task<> Order();
    std::string OrderLine() const;
    void StepFrame();
    void StepServer();

    RoundOptions Options;
    BackendControl Backend;
    Player Steering;
    std::stop_source BootEnd;
    std::exception_ptr Refusal;
    std::string Who;

    Ref<BaseMultiplayerGameScene> Opened;
    Ref<IGameSession> Session;
    RoundLog Notes;
    bool IsOver = false;

    std::chrono::steady_clock::time_point FrameBegan;
    int FramesSinceTick = 0;
    int SnapshotsMissed = 0; // of those that the server has sent to this session
    bool HasServerEnded = false;
};

} // namespace Kwex::Valdor
