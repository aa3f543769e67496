#pragma once
#include "framework/application/Lookups.h"
#include "framework/scenes/SceneData.h"
#include "game/domain/SourceScene.h"
#include "game/services/road/ILumoRoadService.h"
#include "game/services/road/LumoRoadService.h"

namespace Kwex::Valdor {

struct LumoRoadSceneData final : ISceneData {
    /// Only the developers' tools bring a service of their own.
    explicit LumoRoadSceneData(
        Valdor::SourceScene sourceScene, Ref<ILumoRoadService> lumoRoadService = GetService<ILumoRoadService>())
        : LumoRoadService(std::move(lumoRoadService)), SourceScene(sourceScene)
    {
    }
    std::string SceneName() const override { return "LumoRoad"; }

    const Ref<ILumoRoadService> LumoRoadService;
    const Valdor::SourceScene SourceScene;
};

/// Tells the screen below that the player comes back from the road.
struct LumoRoadSceneResult final : ISceneDataResult {};

} // namespace Kwex::Valdor
