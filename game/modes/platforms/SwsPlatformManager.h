#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

class SwsBotManager;
class SwsPlatformController;
class SwsRisingPlatformStep;

class SwsPlatformManager final : public Component {
public:
    static void Describe(TypeBuilder<SwsPlatformManager>& type);

    void RisePlatform(const SwsRisingPlatformStep& step, TimeSpan timeSinceStart);
    /// For the content checker.
    void Validate() const;

    /// In the scene's order, which enters the seeded draws.
    std::vector<ObjectRef<SwsPlatformController>> PlatformControllers;

private:
    void OnStarted() override;

    ObjectRef<SceneObject> PlatformHolder;
    ObjectRef<SceneObject> WaterTransform;
    ObjectRef<SwsBotManager> BotManager;
};

} // namespace Kwex::Valdor
