/*
 * Ties a button's click to the derived class's OnClickButton and offers two ways to open a scene,
 * both through the SceneManager.
 */
#include "game/debug/DebugButton.h"

#include "framework/application/Lookups.h"
#include "framework/scenes/SceneManager.h"
#include "game/widgets/ButtonController.h"

namespace Kwex::Valdor {

void DebugButton::Describe(TypeBuilder<DebugButton>& type)
{
    type.Name("Kwex.Valdor.Controller.Debug.DebugButton");
    type.Base<Component>();
    type.Member("Button", &DebugButton::Button);
}

// The task is started and let go, so the click doesn't wait for it to end.
void DebugButton::OnStarted()
{
    (Button ? Button : Owner().Find<ButtonController>())->SetClick([this] { OnClickButton().Forget(); });
}

Task<> DebugButton::Push(Ref<ISceneData> screen)
{
    co_return GetManager<SceneManager>()->Push(std::move(screen));
}

Task<> DebugButton::PushOverlay(Ref<ISceneData> overlay, bool withVisibleOverlay)
{
    co_await GetManager<SceneManager>()->OpenOverlay(std::move(overlay), withVisibleOverlay);
}

} // namespace Kwex::Valdor
