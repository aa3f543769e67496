#pragma once
#include "framework/application/Lookups.h"
#include "framework/scenes/SceneData.h"
#include "game/Valdor.h"
#include "game/domain/rewards/GameContent.h"
#include "game/services/rewards/IRewardService.h"
#include "game/services/rewards/RewardService.h"

namespace Kwex::Valdor {

class ProductReceivedContainerScene;

struct ProductReceivedContainerSceneData final : IOverlaySceneData<ProductReceivedContainerScene> {
    /// Only the developers' tools bring a service of their own.
    explicit ProductReceivedContainerSceneData(
        Ref<Valdor::GameContent> gameContent, Ref<IRewardService> rewardService = GetService<IRewardService>())
        : GameContent(std::move(gameContent)), RewardService(std::move(rewardService))
    {
    }
    std::string SceneName() const override { return "ProductReceivedContainer"; }

    const Ref<Valdor::GameContent> GameContent; // the screen uses its queues up
    const Ref<IRewardService> RewardService;
};

} // namespace Kwex::Valdor
