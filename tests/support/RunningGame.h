#pragma once
#include "engine/assets/Scenes.h"
#include "engine/canvas/Canvas.h"
#include "framework/scenes/SceneManager.h"
#include "game/application/Application.h"
#include "game/application/UnattendedPlayer.h"
#include "game/screens/consent/ConsentScene.h"
#include "game/screens/launch/LaunchScene.h"

// All in the header, as the library of test support knows the engine only.

/// What tests and runnable scenes ask of the whole game. All of it may be asked at any time, also during a reset.
namespace Kwex::Valdor::RunningGame {

inline void LoadStartScene()
{
    Scenes::Current().LoadNow(std::string(Application::StartSceneName));
}

/// The launch screen has gone, and the screen after it can be touched.
inline bool HasBooted()
{
    return LaunchScene::HasFinished() && !Scenes::Current().Find<LaunchScene>() && !GetManager<SceneManager>()->IsTransitioning();
}

/// The topmost screen or overlay, if it is a T and can be touched; otherwise null.
template <class T = BaseScene>
Ref<T> Showing()
{
    const ObjectRef<SceneManager> navigation = Scenes::Current().Find<SceneManager>();
    return navigation && !navigation->IsTransitioning() ? navigation->TopScene().As<T>() : nullptr;
}

/// The object at this path below the canvas of the topmost screen or overlay.
inline SceneObject& OnTop(std::string_view path)
{
    return GetManager<SceneManager>()->TopScene()->GetCanvas().Owner().At(path);
}

} // namespace Kwex::Valdor::RunningGame
