#pragma once
#include "framework/scenes/SceneData.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

class GameModeConfig;
class IGameSession;
class MiniGameMedal;
class PartyUpdate;

/// What a round is opened with.
struct RoundSetup {
    Ref<IGameSession> GameSession;
    Ref<Valdor::GameModeConfig> GameModeConfig;
    Ref<PartyUpdate> PartyUpdateInitializedGame; ///< the one that began this round
    Ref<MiniGameMedal> MedalCriteria;            ///< may be null
};

/// A mode derives its own, which takes over the constructor and names the scene.
class BaseMultiplayerGameSceneData : public ISceneData, public RoundSetup {
public:
    explicit BaseMultiplayerGameSceneData(RoundSetup setup) : RoundSetup(std::move(setup)) {}
};

} // namespace Kwex::Valdor
