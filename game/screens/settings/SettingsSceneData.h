/*
 * Names the settings overlay and ties it to its scene; it carries no arguments.
 */
#pragma once
#include "framework/scenes/SceneData.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

class SettingsScene;

struct SettingsSceneData final : IOverlaySceneData<SettingsScene> {
    std::string SceneName() const override { return "Settings"; }
};

} // namespace Kwex::Valdor
