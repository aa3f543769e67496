#include "game/flow/states/BaseShowState.h"

#include "framework/scenes/SceneManager.h"
#include "game/flow/FlowScreens.h"

namespace Kwex::Valdor {

void BaseShowState::Show(Ref<ISceneData> sceneData)
{
    Shown = std::move(sceneData);
    if (SceneManager::HasScene(Shown->SceneName()))
        Screens().ShowAboveHome(Shown);
    else
        PassOver();
}

void BaseShowState::OnScreenFailed(const Ref<ISceneData>& sceneData)
{
    if (sceneData == Shown)
        PassOver();
}

} // namespace Kwex::Valdor
