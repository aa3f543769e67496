#pragma once
#include "game/widgets/BaseValdorScene.h"

namespace Kwex::Tamber {
class WebViewController;
}

namespace Kwex::Valdor {

class ButtonController;
class TextController;
class WebViewScene;

struct WebViewSceneData final : IOverlaySceneData<WebViewScene> {
    WebViewSceneData(std::string url, std::string title) : WebViewUrl(std::move(url)), WebViewTitle(std::move(title)) {}
    std::string SceneName() const override { return "WebView"; }

    std::string WebViewUrl;
    std::string WebViewTitle; // in the player's language; empty keeps the scene's own
};

/// A web page with a title and a way back. OpenWebviewHelper opens it.
class WebViewScene final : public BaseValdorSceneOf<WebViewSceneData> {
public:
    static void Describe(TypeBuilder<WebViewScene>& type);

    void CloseScene();
    void OnBackClick() override { CloseScene(); }

private:
    enum class PageState { Loading, Shown, Failed };

    Task<> DidLoad() override;
    void ShowState(PageState state) const;

    ObjectRef<ButtonController> LeaveButton;
    ObjectRef<TextController> Title;
    ObjectRef<Tamber::WebViewController> WebViewController;

    // A page that is blank says why.
    ObjectRef<SceneObject> LoadingSign;
    ObjectRef<SceneObject> FailureSign;
    ObjectRef<ButtonController> RetryButton;
};

} // namespace Kwex::Valdor
