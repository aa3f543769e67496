/*
 * Shows the player's place and the number of players, and reacts when the player moves into or out
 * of the qualifying places. Init decides whether the object is active at all, and UpdateRanking
 * then feeds it. The first update with a score on the board starts the intro, and changes of
 * qualification are animated once that intro has ended.
 */
#include "game/match/display/GamePlayerScoreController.h"

#include "engine/objects/SceneObject.h"
#include "framework/motion/KinomatorBase.h"
#include "game/widgets/TextController.h"
#include "game/widgets/modes/GameModeConfig.h"

namespace Kwex::Valdor {

void GamePlayerScoreController::Describe(TypeBuilder<GamePlayerScoreController>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Common.GamePlayerScoreController");
    type.Base<Component>();
    type.Required("Kinomator", &GamePlayerScoreController::Kinomator);
    type.Required("RankingPosition", &GamePlayerScoreController::RankingPosition);
    type.Required("TotalPlayers", &GamePlayerScoreController::TotalPlayers);
}
LIST_TYPE(GamePlayerScoreController);

void GamePlayerScoreController::Init(const GameModeConfig& gameModeConfig)
{
    Owner().SetActive(gameModeConfig.GameType == GameType::FixedTurn);
}

void GamePlayerScoreController::UpdateRanking(int position, int total, bool qualified, bool atLeastOnePlayerScored)
{
    RankingPosition->SetVariables(position);
    TotalPlayers->SetVariables(total);
    // The score test stands first, so Active stays false until somebody has scored; from then on
    // the exchange keeps the intro from starting again.
    if (atLeastOnePlayerScored && !std::exchange(Active, true))
        Kinomator->PlayAnimation(KinomationPreset::Intro, *this, [this, qualified] {
            CheckQualified(qualified);
            IntroCompleted = true;
        });
    if (IntroCompleted)
        CheckQualified(qualified);
}

void GamePlayerScoreController::CheckQualified(bool qualified)
{
    // Plays nothing while the state is unchanged. Qualified starts as false, so a player outside
    // the qualifying places at the end of the intro gets no negative animation.
    if (std::exchange(Qualified, qualified) != qualified)
        Kinomator->PlayAnimation(qualified ? KinomationPreset::ActionPositive : KinomationPreset::ActionNegative);
}

} // namespace Kwex::Valdor
