#pragma once
#include "engine/assets/AssetRef.h"
#include "engine/assets/Templates.h"
#include "engine/objects/Component.h"
#include "game/session/components/TeamDefinition.h"

#include <vector>

namespace Orbis {
class Graphic;
}

namespace Kwex::Tamber {
class KinomatorBase;
}

namespace Kwex::Valdor {

class TeamColorPalette;
class VfxTeamColors;

class TeamScorePointView final : public Component {
public:
    static void Describe(TypeBuilder<TeamScorePointView>& type);

    void Init(bool isPlayerOwned, TeamDefinition team);
    void AnimateUpdatePoint(bool pointScored);

private:
    ObjectRef<Graphic> PointImage;
    AssetRef<Valdor::TeamColorPalette> TeamColorPalette;
    ObjectRef<KinomatorBase> SequencerPoint;
    bool IsPlayerOwned = false;
};

/// A row with a slot for each point that it takes to win.
class TeamScoreView final : public Component {
public:
    static void Describe(TypeBuilder<TeamScoreView>& type);

    void Init(int maxScore, bool isPlayerTeam, TeamDefinition team);
    void UpdateScore(int currentScore);
    void LastScoreVisualsEnable();
    void LastScoreVisualsDisable();
    void VictoryVisuals();

private:
    Template TeamSlotPointPrefab;
    ObjectRef<SceneObject> TeamSlotPointParent;
    std::vector<ObjectRef<Graphic>> TeamColoredElements;
    std::vector<ObjectRef<VfxTeamColors>> TeamColoredParticles;
    ObjectRef<KinomatorBase> ScoreBorderSequencer;
    AssetRef<TeamColorPalette> MatchColors;
    std::vector<ObjectRef<TeamScorePointView>> PointList;
};

} // namespace Kwex::Valdor
