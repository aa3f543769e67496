/*
 * Opens the web view as an overlay on behalf of any scene, which lends its text service and scene
 * manager.
 */
#include "game/screens/webview/OpenWebviewHelper.h"

#include "engine/tasks/Scheduler.h"
#include "framework/logging/Log.h"
#include "framework/scenes/SceneManager.h"
#include "game/screens/webview/WebViewScene.h"
#include "game/services/texts/ITextService.h"

namespace Kwex::Valdor {

void OpenWebviewHelper::OpenWebview(const BaseScene& baseScene, std::string url, TextKey webviewTitle)
{
    // The error is logged and not thrown, so a caller on another thread goes on with no page
    // opened.
    if (!Scheduler::IsMainThread())
        return Log::E(InvalidOperationError("Tentando abrir webview fora da main thread"));
    const auto data = MakeRef<WebViewSceneData>(std::move(url), baseScene.GetService<ITextService>()->GetString(webviewTitle));
    baseScene.GetManager<SceneManager>()->PushOverlay(data).Forget();
}

} // namespace Kwex::Valdor
