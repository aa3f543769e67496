#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"
#include "game/widgets/debug/DebugListeners.h"

namespace Orbis {
class CanvasGroup;
class Rectangle;
} // namespace Orbis

namespace Kwex::Valdor {

/// The tab bar of a debug panel, which folds the panel away. It begins folded.
class PanelToggle final : public Component, public IScreenDebugListener {
public:
    static void Describe(TypeBuilder<PanelToggle>& type);

    void MinimizeOrMaximizePanel();
    void OnScreenDebugUpdated(bool isEnabled) override;

private:
    void OnStarted() override;

    ObjectRef<Rectangle> Tabs;
    ObjectRef<SceneObject> TabsButtonsArea;
    ObjectRef<SceneObject> ContentArea;
    ObjectRef<CanvasGroup> ContentCanvasGroup;
    bool IsOpen = true;
};

} // namespace Kwex::Valdor
