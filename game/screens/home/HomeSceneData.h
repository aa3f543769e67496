#pragma once
#include "framework/scenes/SceneData.h"
#include "game/domain/party/PartyUpdate.h"

namespace Kwex::Valdor {

struct HomeSceneData final : ISceneData {
    explicit HomeSceneData(bool openedFromLaunchScene) : OpenedFromLaunchScene(openedFromLaunchScene) {}
    std::string SceneName() const override { return "Home"; }

    bool OpenedFromLaunchScene; // until anything else has been in view
    Ref<PartyUpdate> ShownParty;
};

} // namespace Kwex::Valdor
