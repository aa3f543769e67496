#pragma once
#include "engine/assets/AssetRef.h"
#include "engine/objects/Component.h"
#include "engine/objects/Event.h"
#include "game/Valdor.h"
#include "game/pawns/PossessorMode.h"

namespace Orbis {
class InputAction;
class InputActions;
} // namespace Orbis

namespace Kwex::Valdor {

/// Where one key of the keypads leads. With input actions, the same key of the keyboard takes the local player there.
class DebugTeleportPoint final : public Component {
public:
    static void Describe(TypeBuilder<DebugTeleportPoint>& type);

    /// The first of that key, if there is any.
    static ObjectRef<DebugTeleportPoint> WithKey(int key);

    /// The first of these pawns lands on the point, the others around it.
    void Teleport(PossessorMode possessor) const;

    // Before it is enabled.
    int Key = 0;
    AssetRef<InputActions> InputActionAsset; // may be empty

private:
    void OnEnabled() override;
    void OnDisabled() override;

    Ref<InputAction> Shortcut;
    Subscription Presses;
};

} // namespace Kwex::Valdor
