#pragma once
#include "framework/scenes/BaseScene.h"

namespace Kwex::Tamber {

/// An overlay that its opener can wait for. It sets SceneResult, then has itself closed.
///
///     const auto modal = co_await sceneManager->PushOverlay(MakeRef<ConsentSceneData>());
///     const auto result = co_await modal->WaitForExit();
template <class TData, class TResult = void, class Base = BaseScene>
class BaseOverlayScene : public BaseSceneOf<TData, Base> {
public:
    /// Null where the overlay never set a result.
    Task<Ref<TResult>> WaitForExit()
    {
        co_await this->Exited();
        co_return SceneResult;
    }

    Ref<TResult> SceneResult;
};

/// One without a result.
template <class TData, class Base>
class BaseOverlayScene<TData, void, Base> : public BaseSceneOf<TData, Base> {
public:
    Task<> WaitForExit() { return this->Exited(); }
};

} // namespace Kwex::Tamber
