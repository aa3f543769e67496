/*
 * Declares a component that copies the steps of a game's turn manager into a label, and that the
 * screen debug switch shows or hides.
 */
#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"
#include "game/widgets/debug/DebugListeners.h"

namespace Orbis {
class CanvasGroup;
class Label;
class ScrollView;
} // namespace Orbis

namespace Kwex::Valdor {

class MmdMultiplayerGameManager;
class NamedStep;

/// The log of the memory doors' steps.
class DebugStepsVisualizer final : public Component, public IScreenDebugListener {
public:
    static void Describe(TypeBuilder<DebugStepsVisualizer>& type);

    // Appends without raising LoggedSteps; the caller does the counting.
    void AddStep(const NamedStep& step);
    void OnScreenDebugUpdated(bool isEnabled) override;

private:
    void OnStarted() override;
    void OnUpdate() override;

    ObjectRef<Label> Content;
    ObjectRef<ScrollView> ScrollRect;
    ObjectRef<Orbis::CanvasGroup> CanvasGroup;

    ObjectRef<MmdMultiplayerGameManager> Game;
    // Also the index of the next step to log, so it must advance by one with each line, or steps
    // would repeat or be left out.
    std::size_t LoggedSteps = 0;
};

} // namespace Kwex::Valdor
