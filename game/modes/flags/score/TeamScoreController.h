#pragma once
#include "game/match/display/BaseTeamScoreController.h"
#include "game/session/components/TeamDefinition.h"

namespace Kwex::Tamber {
class DsLayoutChanger;
class KinomatorBase;
} // namespace Kwex::Tamber

namespace Kwex::Valdor {

class TeamScoreView;
class TextController;

/// One side of a round that is played to a number of points.
class TeamScoreController final : public BaseTeamScoreController {
public:
    static void Describe(TypeBuilder<TeamScoreController>& type);

    void Init(int currentScore, int maxScore, bool isPlayerTeam, TeamDefinition teamDefinition) override;
    void UpdateValue(int score) override;
    void ShowYourTeamTag() override;
    void ChangeScoreStatus(ScoreStatusInGame /*status*/) override {}

private:
    ObjectRef<Valdor::TeamScoreView> TeamScoreView;
};

/// One side of a round that is played on time.
class CtfsTeamScoreController final : public BaseTeamScoreController {
public:
    static void Describe(TypeBuilder<CtfsTeamScoreController>& type);

    void UpdateValue(int score) override;
    void ShowYourTeamTag() override;
    void ChangeScoreStatus(ScoreStatusInGame status) override;

private:
    ObjectRef<TextController> ScoreLabel;
    ObjectRef<KinomatorBase> KinomatorScoreStatus;
    ObjectRef<DsLayoutChanger> LayoutScoreStatus;
};

} // namespace Kwex::Valdor
