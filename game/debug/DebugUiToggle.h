#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

#include <vector>

namespace Orbis {
class CanvasGroup;
}

namespace Kwex::Valdor {

/// Hides parts of a display, for a clean picture, and brings them back as they were.
class DebugUiToggle final : public Component {
public:
    static void Describe(TypeBuilder<DebugUiToggle>& type);

    void ToggleUi();

    std::vector<ObjectRef<CanvasGroup>> CanvasGroupsToHide;

private:
    struct CanvasSetting {
        ObjectRef<CanvasGroup> Canvas;
        float Alpha;
    };

    std::vector<CanvasSetting> Saved;
    bool IsUiVisible = false;
};

} // namespace Kwex::Valdor
