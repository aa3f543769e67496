/*
 * Shows a mode's goal text and picks one of three layouts by game type.
 */
#include "game/match/display/GameModeGoalController.h"

#include "framework/design/layouts/DsLayoutChanger.h"
#include "game/widgets/TextController.h"
#include "game/widgets/modes/GameModeConfig.h"

namespace Kwex::Valdor {

void GameModeGoalController::Describe(TypeBuilder<GameModeGoalController>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Common.GameModeGoalController");
    type.Base<Component>();
    type.Required("TextGameGoal", &GameModeGoalController::TextGameGoal);
    type.Required("GameTypeLayout", &GameModeGoalController::GameTypeLayout);
}
LIST_TYPE(GameModeGoalController);

void GameModeGoalController::Init(const GameModeConfig& gameModeConfig)
{
    TextGameGoal->SetTextKey(gameModeConfig.General.GameModeTextGoal);
    switch (gameModeConfig.GameType) {
    // The goal text is already set, but the layout stays as it was.
    case GameType::None:
        return;
    case GameType::Run:
        return GameTypeLayout->ChangeTo("Race");
    case GameType::Survival:
        return GameTypeLayout->ChangeTo("Survival");
    // All three kinds of scoring share one layout.
    case GameType::FixedTurn:
    case GameType::ScoreNPoints:
    case GameType::ScorePerTime:
        return GameTypeLayout->ChangeTo("Collect");
    }
    // Reached only by a value that has no case above; the text has changed by then, the layout
    // hasn't.
    throw ArgumentError("GameType is out of range.");
}

} // namespace Kwex::Valdor
