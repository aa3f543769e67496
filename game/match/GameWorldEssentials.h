#pragma once
#include "engine/assets/AssetRef.h"
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

class AbilitiesManager;
class CameraManager;
class EnvironmentLoader;
class GameModeConfig;
class GameStateManager;
class GlobalQualitySettings;
class InputManager;
class PawnManager;
class PoolManager;
class TimelineCinematicController;

/// Where everything in a round finds the managers of its world: `GameWorldEssentials::Essentials->PawnManager`.
class GameWorldEssentials final : public Component {
public:
    static void Describe(TypeBuilder<GameWorldEssentials>& type);

    /// The one created last. Absent between rounds; a parting callback can still read it through Readable.
    inline static ObjectRef<GameWorldEssentials> Essentials;

    ObjectRef<Valdor::CameraManager> CameraManager;
    ObjectRef<Valdor::PawnManager> PawnManager;
    ObjectRef<Valdor::InputManager> InputManager;
    ObjectRef<Valdor::GameStateManager> GameStateManager;
    ObjectRef<Valdor::AbilitiesManager> AbilitiesManager;
    ObjectRef<Valdor::TimelineCinematicController> TimelineCinematicController;
    ObjectRef<Valdor::EnvironmentLoader> EnvironmentLoader;
    ObjectRef<Valdor::PoolManager> PoolManager;
    AssetRef<GlobalQualitySettings> QualitySettings;

    /// Set by the scene while it loads.
    Ref<GameModeConfig> CurrentGameModeConfig;

private:
    void OnCreated() override;
};

} // namespace Kwex::Valdor
