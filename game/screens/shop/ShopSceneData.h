#pragma once
#include "framework/scenes/SceneData.h"
#include "game/domain/SourceScene.h"
#include "game/screens/SourceElements.h"

namespace Kwex::Valdor {

/// The section that the list jumps to once it is built.
enum class ShopInitTab { Default, CardsTab, AbilitySlotTab };

struct ShopSceneData final : ISceneData {
    ShopSceneData(ShopAnalyticsSourceElement sourceElement, SourceScene previousSourceScene, ShopInitTab initTab)
        : SourceElement(sourceElement), PreviousSourceScene(previousSourceScene), InitTab(initTab)
    {
    }
    std::string SceneName() const override { return "Shop"; }

    const ShopAnalyticsSourceElement SourceElement;
    const SourceScene PreviousSourceScene;
    const ShopInitTab InitTab;
};

struct ShopSceneDataResult final : ISceneDataResult {};

/// A modal that closes with this asks the screen below to open the shop.
struct OpenShopSceneDataResult final : ISceneDataResult {};

} // namespace Kwex::Valdor
