#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Kwex::Tamber {
class BootObject;
}

namespace Kwex::Valdor {

class TextController;

/// Names the boot step that is running.
class DebugBootProgressController final : public Component {
public:
    static void Describe(TypeBuilder<DebugBootProgressController>& type);

    void UpdateText(const BootObject& bootObject);

private:
    ObjectRef<TextController> DebugBootProgressText;
};

} // namespace Kwex::Valdor
