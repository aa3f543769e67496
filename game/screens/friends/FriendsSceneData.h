/*
 * Carries the place from which the friends overlay was opened, which decides whether its party
 * button closes the overlay or opens the party.
 */
#pragma once
#include "framework/scenes/SceneData.h"
#include "game/Valdor.h"
#include "game/domain/SourceScene.h"

namespace Kwex::Valdor {

class FriendsScene;

struct FriendsSceneData final : IOverlaySceneData<FriendsScene> {
    explicit FriendsSceneData(Valdor::SourceScene sourceScene) : SourceScene(sourceScene) {}
    std::string SceneName() const override { return "Friends"; }

    // Fixed at construction, so the answer can't change while the scene is open.
    const Valdor::SourceScene SourceScene;
};

} // namespace Kwex::Valdor
