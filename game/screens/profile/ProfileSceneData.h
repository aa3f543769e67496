#pragma once
#include "engine/base/Guid.h"
#include "framework/scenes/SceneData.h"
#include "game/Valdor.h"
#include "game/domain/SourceScene.h"
#include "game/screens/SourceElements.h"
#include "game/services/analytics/EventCatalogue.h"

namespace Kwex::Valdor {

class ProfileScene;

struct ProfileSceneData final : IOverlaySceneData<ProfileScene> {
    ProfileSceneData(Guid id, ProfileAnalyticsSourceElement sourceElement, SourceScene previousSourceScene)
        : Id(id), SourceElement(sourceElement), PreviousSourceScene(previousSourceScene)
    {
    }
    std::string SceneName() const override { return "Profile"; }

    const Guid Id; // of the player to show
    const ProfileAnalyticsSourceElement SourceElement;
    const SourceScene PreviousSourceScene;
};

} // namespace Kwex::Valdor
