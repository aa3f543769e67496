#pragma once
#include "engine/objects/Component.h"
#include "engine/objects/Event.h"
#include "game/match/LocalGameState.h"
#include "game/match/SlotMap.h"

namespace Orbis {
class NavigationGraph;
} // namespace Orbis

namespace Kwex::Valdor {

class PawnController;
class RunnerBotController;

/// Gives the pawns that the server hands to this client a brain, keeps the navigation graph fresh, and has each bot think again
/// about once a second. A mode says what its bots do at the start, and where one without a target goes.
class BaseBotManager : public Component {
public:
    static void Describe(TypeBuilder<BaseBotManager>& type);

    /// The scene's one.
    inline static ObjectRef<BaseBotManager> Instance;

    /// The caller has set the pawn's possessor. The pawn gets a new state machine.
    void TakeControl(PawnController& pawnController, float botDumbness);
    void ReleaseControl(PawnController& pawnController);

    /// The pass that is under way is the last.
    void StopScanning() { ContinuosBake = ContinuosSearch = false; }

    virtual void SetTarget(RunnerBotController& bot) = 0;

    /// For developers: each bot goes back to the spawn point of its number.
    void ResetBots() const;

    /// A list of its own, without those whose pawn has gone.
    std::vector<ObjectRef<RunnerBotController>> LiveBots() const;

    Event<std::uint8_t> OnBotTakeControl;                       // with the player's index
    SlotMap<std::int32_t, ObjectRef<RunnerBotController>> Bots; // by the id of the pawn's object
    bool Ready = false;                                         // the round is being played

protected:
    /// Once, when there is a bot and a graph, and the round is being played.
    virtual Routine StartBots() = 0;
    virtual void GameTakeControl(RunnerBotController&) {}
    virtual void GameReleaseControl(RunnerBotController&) {}

    Routine Scan();

    void OnCreated() override;
    void OnEnabled() override;
    void OnStarted() override;
    void OnDisabled() override;

    bool IsAstarCached = false; // one scan, while the scene loads
    bool ContinuosBake = true;
    bool ContinuosSearch = true;
    ObjectRef<NavigationGraph> Graph; // the scene's, unless given

private:
    void GameStateChanged(LocalGameState state) { Ready = state == LocalGameState::Active; }
    Routine Run();
    Routine Rethink();

    Subscription StateChanges;
};

} // namespace Kwex::Valdor
