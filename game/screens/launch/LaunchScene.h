#pragma once
#include "framework/application/BaseBootableScene.h"
#include "game/Valdor.h"

namespace Orbis {
class Rectangle;
}

namespace Kwex::Valdor {

class TextController;

struct LaunchSceneData final : ISceneData {
    std::string SceneName() const override { return "Launch"; }
};

/// The first screen: runs the boot, and shows how far it is.
class LaunchScene final : public BaseSceneOf<LaunchSceneData, BaseBootableScene> {
public:
    static void Describe(TypeBuilder<LaunchScene>& type);

private:
    Task<> DidAppear() override;
    Task<> OnBootableLoadCompleted(
        Ref<BootObject> bootObject, BootState bootState, bool success, float posLaunchProgress) override;

    ObjectRef<Rectangle> ProgressFill;
    ObjectRef<TextController> AppVersionText;
};

} // namespace Kwex::Valdor
