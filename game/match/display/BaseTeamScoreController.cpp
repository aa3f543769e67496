/*
 * Sets up what the score displays of one team share and leaves the drawing to the overrides.
 */
#include "game/match/display/BaseTeamScoreController.h"

#include "framework/design/layouts/DsLayoutChanger.h"
#include "framework/motion/KinomatorBase.h"

namespace Kwex::Valdor {

void BaseTeamScoreController::Describe(TypeBuilder<BaseTeamScoreController>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Common.BaseTeamScoreController");
    type.Base<Component>();
    type.Required("KinomatorYourTeam", &BaseTeamScoreController::KinomatorYourTeam);
    type.Required("LayoutChanger", &BaseTeamScoreController::LayoutChanger);
}

void BaseTeamScoreController::Init(int currentScore, int maxScore, bool isPlayerTeam, TeamDefinition teamDefinition)
{
    MaxScore = maxScore;
    // Forgets the status of an earlier match.
    CurrentScoreStatus = ScoreStatusInGame::Unknown;
    UpdateValue(currentScore);
    LayoutChanger->ChangeTo(teamDefinition == TeamDefinition::TeamA ? "Team1" : "Team2");
    // Set before ShowYourTeamTag, which may therefore read it; UpdateValue has already run, so an
    // override of that can't rely on it.
    IsPlayerTeam = isPlayerTeam;
    ShowYourTeamTag();
}

} // namespace Kwex::Valdor
