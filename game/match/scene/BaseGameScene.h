#pragma once
#include "game/widgets/BaseValdorScene.h"

namespace Kwex::Valdor {

class GameModeConfig;
class PlayerAbilitySlot;

/// The steps of setting up that a round takes with a server and without one.
class BaseGameScene : public BaseValdorScene {
public:
    static void Describe(TypeBuilder<BaseGameScene>& type);

protected:
    /// Tells both registries of this scene and its mode. Throws for a canvas without a group.
    void Publish(Ref<GameModeConfig> config) const;

    static void InitCameraAndInput(const GameModeConfig& config, const std::vector<Ref<PlayerAbilitySlot>>& slots);

    /// Those that need no server.
    static void InitWidgets(const GameModeConfig& config);
    static Task<ObjectRef<SceneObject>> LoadEnvironment(const GameModeConfig& config);
    static void PlayMusic(const GameModeConfig& config);

    /// Brings the canvas before all that stands in the world.
    void SetupCanvas() const;
};

} // namespace Kwex::Valdor
