#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

class ButtonController;

/// The way into the tools from anywhere: F1, and a small tab in a corner. In a round it folds and unfolds the round's panel;
/// elsewhere it opens and closes the tools' screen.
class DebugToolsTab final : public Component {
public:
    static void Describe(TypeBuilder<DebugToolsTab>& type);

    static void ToggleTools();

private:
    void OnStarted() override;

    ObjectRef<ButtonController> Button;
    Subscription Keys;
};

} // namespace Kwex::Valdor
