#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Orbis {
class Label;
} // namespace Orbis

namespace Kwex::Valdor {

class DebugEcsManager;

/// Leafs through the entities. They are mirrored only while it is open.
class DebugEntityPage final : public Component {
public:
    static void Describe(TypeBuilder<DebugEntityPage>& type);

    /// Round and round, in either direction.
    void Turn(int pages) { Shown += pages; }

private:
    void OnUpdate() override;

    ObjectRef<DebugEcsManager> Manager;
    ObjectRef<Label> Title;
    ObjectRef<Label> Listing;
    int Shown = 0;
};

} // namespace Kwex::Valdor
