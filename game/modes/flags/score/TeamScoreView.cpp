#include "game/modes/flags/score/TeamScoreView.h"

#include "engine/canvas/Graphic.h"
#include "framework/motion/KinomationPreset.h"
#include "framework/motion/KinomatorBase.h"
#include "game/widgets/teams/TeamColorPalette.h"
#include "game/widgets/teams/VfxTeamColors.h"

namespace Kwex::Valdor {

void TeamScorePointView::Describe(TypeBuilder<TeamScorePointView>& type)
{
    type.Name("Kwex.Valdor.View.UiCtf.TeamScorePointView");
    type.Base<Component>();
    type.Required("PointImage", &TeamScorePointView::PointImage);
    type.Required("TeamColorPalette", &TeamScorePointView::TeamColorPalette);
    type.Required("SequencerPoint", &TeamScorePointView::SequencerPoint);
}
LIST_TYPE(TeamScorePointView);

void TeamScorePointView::Init(bool isPlayerOwned, TeamDefinition team)
{
    IsPlayerOwned = isPlayerOwned;
    PointImage->SetColour(TeamColorPalette->GetMain(team));
}

void TeamScorePointView::AnimateUpdatePoint(bool pointScored)
{
    const KinomationPreset scored = IsPlayerOwned ? KinomationPreset::ActionNegative : KinomationPreset::ActionPositive;
    SequencerPoint->PlayAnimation(pointScored ? scored : KinomationPreset::Outro);
}

void TeamScoreView::Describe(TypeBuilder<TeamScoreView>& type)
{
    type.Name("Kwex.Valdor.View.UiCtf.TeamScoreView");
    type.Base<Component>();
    type.Required("TeamSlotPointPrefab", &TeamScoreView::TeamSlotPointPrefab);
    type.Required("TeamSlotPointParent", &TeamScoreView::TeamSlotPointParent);
    type.Member("TeamColoredElements", &TeamScoreView::TeamColoredElements);
    type.Member("TeamColoredParticles", &TeamScoreView::TeamColoredParticles);
    type.Required("ScoreBorderSequencer", &TeamScoreView::ScoreBorderSequencer);
    type.Required("MatchColors", &TeamScoreView::MatchColors);
}
LIST_TYPE(TeamScoreView);

void TeamScoreView::Init(int maxScore, bool isPlayerTeam, TeamDefinition team)
{
    PointList.clear();
    for (int slot = 0; slot < maxScore; slot++)
        PointList.emplace_back(Instantiate(TeamSlotPointPrefab, &*TeamSlotPointParent).Find<TeamScorePointView>())
            ->Init(isPlayerTeam, team);
    for (const ObjectRef<Graphic>& element : TeamColoredElements)
        element->SetColour(MatchColors->GetMain(team));
    for (const ObjectRef<VfxTeamColors>& effect : TeamColoredParticles)
        effect->SetupColors(team);
}

void TeamScoreView::UpdateScore(int currentScore)
{
    for (const ObjectRef<TeamScorePointView>& point : PointList)
        point->AnimateUpdatePoint(currentScore-- > 0);
}

void TeamScoreView::LastScoreVisualsEnable()
{
    ScoreBorderSequencer->PlayAnimation(KinomationPreset::Intro);
}

void TeamScoreView::LastScoreVisualsDisable()
{
    ScoreBorderSequencer->PlayAnimation(KinomationPreset::Outro);
}

void TeamScoreView::VictoryVisuals()
{
    ScoreBorderSequencer->PlayAnimation(KinomationPreset::ActionPositive);
}

} // namespace Kwex::Valdor
