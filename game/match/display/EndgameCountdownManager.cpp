/*
 * Passes the layout from the mode's configuration to the countdown window and switches that window
 * to golden score.
 */
#include "game/match/display/EndgameCountdownManager.h"

#include "game/widgets/modes/GameModeConfig.h"

namespace Kwex::Valdor {

void EndgameCountdownManager::Describe(TypeBuilder<EndgameCountdownManager>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Common.EndgameCountdownManager");
    type.Base<Component>();
    type.Required("EndgameCountdownController", &EndgameCountdownManager::EndgameCountdownController);
}
LIST_TYPE(EndgameCountdownManager);

void EndgameCountdownManager::SetTimerLayout(const GameModeConfig& gameModeConfig)
{
    EndgameCountdownController->SetTimerLayout(gameModeConfig.CountdownTimerLayoutType);
}

void EndgameCountdownManager::ShowGoldenScoreMode()
{
    // exchange returns the former value, so only the first call reaches the window; nothing here
    // resets the flag.
    if (!std::exchange(InGoldenScore, true))
        EndgameCountdownController->ShowGoldenScore();
}

} // namespace Kwex::Valdor
