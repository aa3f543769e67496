#include "game/flow/states/BaseShowState.h"

#include "framework/scenes/SceneData.h"
#include "game/flow/FlowScreens.h"

namespace Kwex::Valdor {

void BaseShowState::Show(Ref<ISceneData> sceneData)
{
    Shown = std::move(sceneData);
    Screens().ShowAboveHome(Shown);
}

void BaseShowState::OnScreenFailed(const Ref<ISceneData>& sceneData)
{
    if (sceneData == Shown)
        PassOver();
}

} // namespace Kwex::Valdor
