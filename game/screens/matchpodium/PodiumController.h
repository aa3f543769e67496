#pragma once
#include "engine/assets/Templates.h"
#include "engine/objects/Component.h"
#include "engine/objects/SceneObject.h"
#include "game/Valdor.h"
#include "game/session/components/TeamDefinition.h"

#include <vector>

namespace Kwex::Tamber {
class DsLayoutChanger;
}

namespace Kwex::Valdor {

class CameraWidthKeeper;
class CharacterPodium;
class RoundResultPlayer;
class TextController;

/// The winners in a row on one stage, each under a name plate.
class PodiumController final : public Component {
public:
    static void Describe(TypeBuilder<PodiumController>& type);

    /// A lone winner gets a round stage, and the camera comes closer.
    void SetStage(int winners);
    /// Ends when all stand, and never fails for a look.
    Task<> SetWinners(std::vector<Ref<RoundResultPlayer>> players, TeamDefinition team);
    void PlayAnimation();

private:
    void InstantiateNameplate(const RoundResultPlayer& player, TeamDefinition team, Vector3 podiumPosition);

    Template CharacterPodiumPrefab;
    ObjectRef<SceneObject> ParentPodium;
    Template NameplatePrefab;
    ObjectRef<SceneObject> ParentNameplate;
    ObjectRef<TextController> WinnersLabel;
    ObjectRef<DsLayoutChanger> StageLayout;
    ObjectRef<CameraWidthKeeper> View;
    Vector2 ViewOfOne{0}; // degrees from left to right, lying and upright

    std::vector<ObjectRef<CharacterPodium>> Podiums;
};

} // namespace Kwex::Valdor
