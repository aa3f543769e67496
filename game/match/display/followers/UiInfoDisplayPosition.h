#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

/// On what has widgets floating over it.
class UiInfoDisplayPosition final : public Component {
public:
    static void Describe(TypeBuilder<UiInfoDisplayPosition>& type);

    ObjectRef<SceneObject> DisplayPosition; // where they stand
};

} // namespace Kwex::Valdor
