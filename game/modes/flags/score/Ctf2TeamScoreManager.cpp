/*
 * Compares the points of both teams with those last shown and passes changes to the two widgets.
 * The first Sync sets the widgets up; later ones raise the numbers, and OnScoresChanged lets the
 * derived class show who leads.
 */
#include "game/modes/flags/score/Ctf2TeamScoreManager.h"

#include "framework/logging/Log.h"
#include "game/match/display/BaseTeamScoreController.h"

namespace Kwex::Valdor {

// A team without an entry has 0 points, so the map needn't hold both sides.
static int PointsOfTeam(const Ecs::GameTeamScore& score, TeamDefinition team)
{
    const auto found = score.Scores.find(team);
    return found == score.Scores.end() ? 0 : found->second;
}

static void RaiseScore(BaseTeamScoreController& widget, char side, int& shown, int points)
{
    // With 3 shown, 2 or 3 changes nothing and 4 is shown and remembered.
    if (points <= shown)
        return;
    Log::I(fmt::format("Updating Team {} score to \"{}\".", side, points));
    widget.UpdateValue(points);
    shown = points;
}

void Ctf2TeamScoreManager::Describe(TypeBuilder<Ctf2TeamScoreManager>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Ctf2.Ctf2TeamScoreManager");
    type.Base<Component>();
    type.Required("TeamScoreControllerA", &Ctf2TeamScoreManager::TeamScoreControllerA);
    type.Required("TeamScoreControllerB", &Ctf2TeamScoreManager::TeamScoreControllerB);
}
LIST_TYPE(Ctf2TeamScoreManager);

void Ctf2TeamScoreManager::Sync(
    TeamDefinition localPlayerTeam, const Ecs::GameTeamScore& gameTeamScore, const Ecs::GameWinningScore* gameWinningScore)
{
    const int pointsA = PointsOfTeam(gameTeamScore, TeamDefinition::TeamA);
    const int pointsB = PointsOfTeam(gameTeamScore, TeamDefinition::TeamB);
    // Has to be worked out before the block below overwrites the previous points. Joining at 2:1
    // thus still reports a change against the initial 0:0, though the widgets already got their
    // numbers from Init.
    const bool hasChanged = pointsA != PreviousTeamAPoints || pointsB != PreviousTeamBPoints;
    // The exchange returns the old flag and sets it, so the block runs once, on the first Sync.
    if (!std::exchange(PreventInitialization, true)) {
        const int most = gameWinningScore ? gameWinningScore->Value : -1;
        TeamScoreControllerA->Init(pointsA, most, localPlayerTeam == TeamDefinition::TeamA, TeamDefinition::TeamA);
        TeamScoreControllerB->Init(pointsB, most, localPlayerTeam == TeamDefinition::TeamB, TeamDefinition::TeamB);
        PreviousTeamAPoints = pointsA;
        PreviousTeamBPoints = pointsB;
    }
    if (hasChanged)
        OnScoresChanged(pointsA, pointsB);
    RaiseScore(*TeamScoreControllerA, 'A', PreviousTeamAPoints, pointsA);
    RaiseScore(*TeamScoreControllerB, 'B', PreviousTeamBPoints, pointsB);
}

void CtfsTeamScoreManager::Describe(TypeBuilder<CtfsTeamScoreManager>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Ctfs.CtfsTeamScoreManager");
    type.Base<Ctf2TeamScoreManager>();
}
LIST_TYPE(CtfsTeamScoreManager);

void CtfsTeamScoreManager::OnScoresChanged(int pointsA, int pointsB)
{
    // Both sides use the same rule with the lead turned round: at 5:3 the leads are 2 and -2, so A
    // is winning and B losing; at 4:4 both are drawn.
    const auto statusOf = [](int lead) {
        return lead == 0 ? ScoreStatusInGame::Drawn : lead > 0 ? ScoreStatusInGame::Winning : ScoreStatusInGame::Losing;
    };
    TeamScoreControllerA->ChangeScoreStatus(statusOf(pointsA - pointsB));
    TeamScoreControllerB->ChangeScoreStatus(statusOf(pointsB - pointsA));
}

} // namespace Kwex::Valdor
