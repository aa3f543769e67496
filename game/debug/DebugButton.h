#pragma once
#include "engine/objects/Component.h"
#include "engine/tasks/Task.h"
#include "framework/scenes/SceneData.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

class ButtonController;

/// Base of all that one tap does on the tools' screen: the launchers and the QA buttons. What it throws is logged.
class DebugButton : public Component {
public:
    static void Describe(TypeBuilder<DebugButton>& type);

protected:
    virtual Task<> OnClickButton() = 0;

    static Task<> Push(Ref<ISceneData> screen);
    static Task<> PushOverlay(Ref<ISceneData> overlay, bool withVisibleOverlay = true);

private:
    void OnStarted() final;

    ObjectRef<ButtonController> Button; // without one, the one on this object
};

} // namespace Kwex::Valdor
