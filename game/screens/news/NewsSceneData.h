#pragma once

namespace Kwex::Valdor {

class NewsScene;

struct NewsSceneData final : IOverlaySceneData<NewsScene> {
    explicit NewsSceneData(NewsSourceElement sourceElement) : SourceElement(sourceElement) {}
    std::string SceneName() const override { return "News"; }

    const NewsSourceElement SourceElement;
};

} // namespace Kwex::Valdor
