/*
 * Shows the current turn out of the total, in modes with a fixed number of turns. Init switches
 * the object on or off by game type, and UpdateTurn passes both numbers to the text.
 */
#include "game/match/display/TurnWindowController.h"

#include "engine/objects/SceneObject.h"
#include "game/widgets/TextController.h"
#include "game/widgets/modes/GameModeConfig.h"

namespace Kwex::Valdor {

void TurnWindowController::Describe(TypeBuilder<TurnWindowController>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Common.TurnWindowController");
    type.Base<Component>();
    type.Required("TextClassifiedPlayerCount", &TurnWindowController::TextClassifiedPlayerCount);
}
LIST_TYPE(TurnWindowController);

void TurnWindowController::Init(const GameModeConfig& gameModeConfig)
{
    // Relies on None being the lowest enumerator and ScorePerTime the highest. A type added after
    // ScorePerTime is refused until this bound moves.
    if (gameModeConfig.GameType < GameType::None || gameModeConfig.GameType > GameType::ScorePerTime)
        throw ArgumentError("GameType is out of range.");
    Owner().SetActive(gameModeConfig.GameType == GameType::FixedTurn);
}

void TurnWindowController::UpdateTurn(int turn, int turnsTotal)
{
    TextClassifiedPlayerCount->SetVariables(turn, turnsTotal);
}

} // namespace Kwex::Valdor
