#pragma once
#include "framework/scenes/SceneData.h"
#include "game/Valdor.h"
#include "game/services/analytics/ReportWords.h"

namespace Kwex::Valdor {

class NewsScene;

struct NewsSceneData final : IOverlaySceneData<NewsScene> {
    explicit NewsSceneData(NewsSourceElement sourceElement) : SourceElement(sourceElement) {}
    std::string SceneName() const override { return "News"; }

    const NewsSourceElement SourceElement;
};

struct NewsSceneDataResult final : ISceneDataResult {};

} // namespace Kwex::Valdor
