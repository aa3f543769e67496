/*
 * Defines the base for a team's score display. Init is the entry point: it stores the limits and
 * calls UpdateValue and ShowYourTeamTag, which each mode has to supply along with
 * ChangeScoreStatus.
 */
#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"
#include "game/session/components/TeamDefinition.h"

namespace Kwex::Tamber {
class DsLayoutChanger;
class KinomatorBase;
} // namespace Kwex::Tamber

namespace Kwex::Valdor {

enum class ScoreStatusInGame { Unknown = -1, Drawn, Winning, Losing };

/// What the modes' scores of one team have in common.
class BaseTeamScoreController : public Component {
public:
    static void Describe(TypeBuilder<BaseTeamScoreController>& type);

    // An override that doesn't call this one has to set MaxScore, IsPlayerTeam and the layout
    // itself.
    virtual void Init(int currentScore, int maxScore, bool isPlayerTeam, TeamDefinition teamDefinition);
    virtual void UpdateValue(int score) = 0;
    virtual void ShowYourTeamTag() = 0;
    virtual void ChangeScoreStatus(ScoreStatusInGame status) = 0;

protected:
    ObjectRef<KinomatorBase> KinomatorYourTeam;
    ObjectRef<DsLayoutChanger> LayoutChanger;

    int MaxScore = 0;
    bool IsPlayerTeam = false;
    // Unknown until a status has been given.
    ScoreStatusInGame CurrentScoreStatus = ScoreStatusInGame::Unknown;
};

} // namespace Kwex::Valdor
