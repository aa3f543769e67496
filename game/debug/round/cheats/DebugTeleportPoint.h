#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"
#include "game/pawns/PossessorMode.h"

namespace Kwex::Valdor {

/// Where one key of the keypads leads.
class DebugTeleportPoint final : public Component {
public:
    static void Describe(TypeBuilder<DebugTeleportPoint>& type);

    /// The first of that key, if there is any.
    static ObjectRef<DebugTeleportPoint> WithKey(int key);

    /// The first of these pawns lands on the point, the others around it.
    void Teleport(PossessorMode possessor) const;

    int Key = 0;
};

} // namespace Kwex::Valdor
