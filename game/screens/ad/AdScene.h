#pragma once
#include "framework/scenes/SceneData.h"
#include "game/widgets/BaseValdorOverlayScene.h"

namespace Kwex::Valdor {

class AdScene;
class IValdorPlacementService;

struct AdSceneData final : IOverlaySceneData<AdScene> {
    explicit AdSceneData(Ref<IValdorPlacementService> placementService) : PlacementService(std::move(placementService)) {}
    std::string SceneName() const override { return "Ad"; }

    const Ref<IValdorPlacementService> PlacementService;
};

struct AdSceneDataResult final : ISceneDataResult {
    bool Watched = false;
};

/// Keeps the screen below out of reach while a rewarded advert plays. Claim the reward only where it was watched.
class AdScene final : public BaseOverlayScene<AdSceneData, AdSceneDataResult, BaseValdorScene> {
public:
    static void Describe(TypeBuilder<AdScene>& type);

private:
    Task<> DidAppear() override;
};

} // namespace Kwex::Valdor
