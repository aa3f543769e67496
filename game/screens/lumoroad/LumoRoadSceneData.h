#pragma once
#include "framework/application/Lookups.h"
#include "game/domain/SourceScene.h"

namespace Kwex::Valdor {

struct LumoRoadSceneData final : ISceneData {
    /// Only the developers' tools bring a service of their own.
    explicit LumoRoadSceneData(Valdor::SourceScene sourceScene, Ref<ILumoRoadService> lumoRoadService = GetService<ILumoRoadService>())
        : LumoRoadService(std::move(lumoRoadService)), SourceScene(sourceScene) {}
    std::string SceneName() const override { return "LumoRoad"; }

    const Ref<ILumoRoadService> LumoRoadService;
    const Valdor::SourceScene SourceScene;
};

} // namespace Kwex::Valdor
