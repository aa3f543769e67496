#pragma once
#include "engine/objects/Component.h"
#include "game/session/components/ResultComponents.h"
#include "game/session/components/TeamDefinition.h"

namespace Kwex::Valdor {

class BaseTeamScoreController;

/// Feeds the two sides' widgets. A score is shown only when it rises.
class Ctf2TeamScoreManager : public Component {
public:
    static void Describe(TypeBuilder<Ctf2TeamScoreManager>& type);

    /// A round on time has no winning score.
    void Sync(
        TeamDefinition localPlayerTeam, const Ecs::GameTeamScore& gameTeamScore, const Ecs::GameWinningScore* gameWinningScore);

    int PreviousTeamAPoints = 0;
    int PreviousTeamBPoints = 0;

protected:
    virtual void OnScoresChanged(int /*pointsA*/, int /*pointsB*/) {}

    ObjectRef<BaseTeamScoreController> TeamScoreControllerA;
    ObjectRef<BaseTeamScoreController> TeamScoreControllerB;

private:
    bool PreventInitialization = false;
};

/// Also shows who leads.
class CtfsTeamScoreManager final : public Ctf2TeamScoreManager {
public:
    static void Describe(TypeBuilder<CtfsTeamScoreManager>& type);

private:
    void OnScoresChanged(int pointsA, int pointsB) override;
};

} // namespace Kwex::Valdor
