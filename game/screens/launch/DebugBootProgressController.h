#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"
#include "game/widgets/debug/DebugListeners.h"

namespace Kwex::Tamber {
class BootObject;
}

namespace Kwex::Valdor {

class TextController;

/// Names the boot step that is running.
class DebugBootProgressController final : public Component, public IScreenDebugListener {
public:
    static void Describe(TypeBuilder<DebugBootProgressController>& type);

    void UpdateText(const BootObject& bootObject);
    void OnScreenDebugUpdated(bool isEnabled) override;

private:
    void OnStarted() override;

    ObjectRef<TextController> DebugBootProgressText;
};

} // namespace Kwex::Valdor
