/*
 * Shows a web page in an overlay with signs for loading and failure. DidLoad wires the buttons,
 * waits for the layout, then initialises the web view and starts the load; from there the page
 * callbacks drive ShowState. The leave button and the back key both end in CloseScene.
 */
#include "game/screens/webview/WebViewScene.h"

#include "engine/objects/SceneObject.h"
#include "framework/scenes/SceneManager.h"
#include "framework/threads/ZTask.h"
#include "framework/web/WebViewController.h"
#include "game/widgets/ButtonController.h"
#include "game/widgets/TextController.h"

namespace Kwex::Valdor {

void WebViewScene::Describe(TypeBuilder<WebViewScene>& type)
{
    type.Name("Kwex.Valdor.Controller.WebViewScene");
    type.Base<BaseValdorScene>();
    type.Required("LeaveButton", &WebViewScene::LeaveButton);
    type.Required("Title", &WebViewScene::Title);
    type.Required("WebViewController", &WebViewScene::WebViewController);
    type.Required("LoadingSign", &WebViewScene::LoadingSign);
    type.Required("FailureSign", &WebViewScene::FailureSign);
    type.Required("RetryButton", &WebViewScene::RetryButton);
}
LIST_TYPE(WebViewScene);

Task<> WebViewScene::DidLoad()
{
    LeaveButton->SetClick([this] { CloseScene(); });
    // Loads again with the configuration that Init was given, so the same callbacks report the new
    // attempt.
    RetryButton->SetClick([this] { WebViewController->LoadAndShow(); });
    if (const std::string& title = SceneData()->WebViewTitle; !title.empty())
        Title->SetText(title);

    const WebViewConfiguration configuration{
        .OpenLinksOnExternalBrowser = false,
        .OnPageErrorReceived = [this](const std::string&) { ShowState(PageState::Failed); },
        .OnPageStarted = [this](const std::string&) { ShowState(PageState::Loading); },
        .OnPageFinished = [this](const std::string&) { ShowState(PageState::Shown); },
        .Url = SceneData()->WebViewUrl,
    };
    co_await ZTask::EndOfFrameAsync(); // the layout is then in place
    // The scene may have gone during the wait, so nothing of it is touched before this test.
    if (!IsAlive())
        throw CancelledError();
    // Init comes before the load, which needs the address and the callbacks.
    WebViewController->Init(configuration);
    WebViewController->Owner().SetActive(true);
    WebViewController->LoadAndShow();
}

void WebViewScene::ShowState(PageState state) const
{
    // Shown matches neither test, so both signs go off and the page is left in view.
    LoadingSign->SetActive(state == PageState::Loading);
    FailureSign->SetActive(state == PageState::Failed);
}

void WebViewScene::CloseScene()
{
    // Closed before the overlay, since its callbacks point back to this scene.
    WebViewController->Close();
    GetManager<SceneManager>()->CloseOverlay(Ref(this)).Forget();
}

} // namespace Kwex::Valdor
