#pragma once
#include "framework/scenes/SceneData.h"
#include "game/Valdor.h"
#include "game/domain/rewards/GameContent.h"

namespace Kwex::Valdor {

class ProductReceivedScene;

enum class ProductReceivedOrigin {
    Unknown = 0,
    DailySpin = 2,
    LumoRoad = 3,
    News = 4,
    Ranking = 5,
    SkinSpin = 8,
    NormalSpin = 9,
    DailyCard = 10,
    Chest = 11
};

struct ProductReceivedSceneData final : IOverlaySceneData<ProductReceivedScene> {
    ProductReceivedSceneData(Ref<Valdor::GameContent> gameContent, ProductReceivedOrigin origin)
        : GameContent(std::move(gameContent)), Origin(origin)
    {
    }
    std::string SceneName() const override { return "ProductReceived"; }

    const Ref<Valdor::GameContent> GameContent; // the screen uses its queues up
    const ProductReceivedOrigin Origin;
};

} // namespace Kwex::Valdor
