#include "game/match/GameStateManager.h"

namespace Kwex::Valdor {

void GameStateManager::Describe(TypeBuilder<GameStateManager>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Common.GameStateManager");
    type.Base<BaseTimeSynchronizable>();
}
LIST_TYPE(GameStateManager);

void GameStateManager::SetGameState(LocalGameState state)
{
    GameState = state;
    OnGameStateChanged(state);
}

} // namespace Kwex::Valdor
