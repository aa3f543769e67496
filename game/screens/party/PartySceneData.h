#pragma once
#include "framework/scenes/SceneData.h"
#include "game/domain/SourceScene.h"
#include "game/screens/SourceElements.h"

namespace Kwex::Valdor {

class PartyScene;

struct PartySceneData final : IOverlaySceneData<PartyScene> {
    PartySceneData(PartyAnalyticsSourceElement sourceElement, SourceScene previousSourceScene)
        : SourceElement(sourceElement), PreviousSourceScene(previousSourceScene)
    {
    }
    std::string SceneName() const override { return "Party"; }

    const PartyAnalyticsSourceElement SourceElement;
    const SourceScene PreviousSourceScene;
};

/// Tells home to come in again.
struct PartySceneDataResult final : ISceneDataResult {};

} // namespace Kwex::Valdor
