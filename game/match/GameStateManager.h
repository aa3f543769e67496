#pragma once
#include "engine/objects/Event.h"
#include "game/match/LocalGameState.h"
#include "game/match/clock/BaseTimeSynchronizable.h"

namespace Kwex::Valdor {

class GameStateManager final : public BaseTimeSynchronizable {
public:
    static void Describe(TypeBuilder<GameStateManager>& type);

    /// Tells of it also where the state stays the same.
    void SetGameState(LocalGameState state);
    LocalGameState GetCurrentState() const { return GameState; }

    Event<LocalGameState> OnGameStateChanged;

private:
    LocalGameState GameState = LocalGameState::Connecting;
};

} // namespace Kwex::Valdor
