/*
 * Tells the wardrobe which scene it was opened from, which it reports to analytics when it loads.
 */
#pragma once
#include "framework/scenes/SceneData.h"
#include "game/Valdor.h"
#include "game/domain/SourceScene.h"

namespace Kwex::Valdor {

struct CustomizationSceneData final : ISceneData {
    explicit CustomizationSceneData(SourceScene previousSourceScene) : PreviousSourceScene(previousSourceScene) {}
    std::string SceneName() const override { return "Customization"; }

    const SourceScene PreviousSourceScene;
};

} // namespace Kwex::Valdor
