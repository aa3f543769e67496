#pragma once
#include "framework/scenes/SceneData.h"
#include "game/Valdor.h"
#include "game/flow/states/BaseFlowState.h"

namespace Kwex::Valdor {

/// Puts a screen above home that plays a show and reports its end. A show that fails counts as played: the match goes on.
class BaseShowState : public BaseFlowState {
public:
    using BaseFlowState::BaseFlowState;

    void OnScreenFailed(const Ref<ISceneData>& sceneData) final;

protected:
    void Show(Ref<ISceneData> sceneData);
    virtual void PassOver() { OnEndedAnimation(); }

private:
    Ref<ISceneData> Shown;
};

} // namespace Kwex::Valdor
