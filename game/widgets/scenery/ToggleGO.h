#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

#include <vector>

namespace Kwex::Valdor {

/// Switches each of its objects to the opposite of what is seen of it.
class ToggleGO final : public Component {
public:
    static void Describe(TypeBuilder<ToggleGO>& type);

    void Toggle();

private:
    std::vector<ObjectRef<SceneObject>> Objects;
};

} // namespace Kwex::Valdor
