/*
 * Shows one team's score in two ways. TeamScoreController hands the number to a view and marks the
 * last point and the victory, while CtfsTeamScoreController writes it to a label and animates
 * whether the side is winning. Both take their calls through BaseTeamScoreController.
 */
#include "game/modes/flags/score/TeamScoreController.h"

#include "framework/design/layouts/DsLayoutChanger.h"
#include "framework/motion/KinomationPreset.h"
#include "framework/motion/KinomatorBase.h"
#include "game/modes/flags/score/TeamScoreView.h"
#include "game/widgets/TextController.h"

namespace Kwex::Valdor {

void TeamScoreController::Describe(TypeBuilder<TeamScoreController>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Ctf2.TeamScoreController");
    type.Base<BaseTeamScoreController>();
    type.Required("TeamScoreView", &TeamScoreController::TeamScoreView);
}
LIST_TYPE(TeamScoreController);

void TeamScoreController::Init(int currentScore, int maxScore, bool isPlayerTeam, TeamDefinition teamDefinition)
{
    TeamScoreView->Init(maxScore, isPlayerTeam, teamDefinition);
    BaseTeamScoreController::Init(currentScore, maxScore, isPlayerTeam, teamDefinition);
}

void TeamScoreController::UpdateValue(int score)
{
    TeamScoreView->UpdateScore(score);
    // With a MaxScore of 5, a score of 4 turns the last-point visuals on, 5 shows the victory and
    // 3 turns them off. A MaxScore of -1, for no winning score, matches no score from 0 up.
    if (score == MaxScore - 1)
        TeamScoreView->LastScoreVisualsEnable();
    else if (score == MaxScore)
        TeamScoreView->VictoryVisuals();
    else
        TeamScoreView->LastScoreVisualsDisable();
}

void TeamScoreController::ShowYourTeamTag()
{
    if (IsPlayerTeam)
        KinomatorYourTeam->PlayAnimation(KinomationPreset::Intro);
}

void CtfsTeamScoreController::Describe(TypeBuilder<CtfsTeamScoreController>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Ctfs.CtfsTeamScoreController");
    type.Base<BaseTeamScoreController>();
    type.Required("ScoreLabel", &CtfsTeamScoreController::ScoreLabel);
    type.Required("KinomatorScoreStatus", &CtfsTeamScoreController::KinomatorScoreStatus);
    type.Required("LayoutScoreStatus", &CtfsTeamScoreController::LayoutScoreStatus);
}
LIST_TYPE(CtfsTeamScoreController);

void CtfsTeamScoreController::UpdateValue(int score)
{
    ScoreLabel->SetText(std::to_string(score));
}

void CtfsTeamScoreController::ShowYourTeamTag()
{
    // Plays the outro for the other team, where TeamScoreController leaves the tag as it is.
    KinomatorYourTeam->PlayAnimation(IsPlayerTeam ? KinomationPreset::Intro : KinomationPreset::Outro);
}

void CtfsTeamScoreController::ChangeScoreStatus(ScoreStatusInGame status)
{
    // Repeated calls with the same status don't restart the animation. As this comes first,
    // Unknown throws only when it would be a change.
    if (status == CurrentScoreStatus)
        return;
    if (status == ScoreStatusInGame::Unknown)
        throw ArgumentError("scoreStatus: a side's standing never becomes unknown.");
    const bool isWinning = status == ScoreStatusInGame::Winning;
    // The layout is left alone otherwise, so the outro plays with the "Winning" look still in
    // place. Going from losing to drawn also plays the outro.
    if (isWinning)
        LayoutScoreStatus->ChangeTo("Winning");
    KinomatorScoreStatus->PlayAnimation(isWinning ? KinomationPreset::Intro : KinomationPreset::Outro);
    CurrentScoreStatus = status;
}

} // namespace Kwex::Valdor
