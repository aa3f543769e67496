#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Orbis {
class Animator;
}

namespace Kwex::Valdor {

class SupGameManager;
class Vfx;

/// One of a pair of pads. The pair works once, and doesn't wait for the server: two who step on it at one moment on different
/// clients both get through.
class SupTeleporter final : public Component {
public:
    static void Describe(TypeBuilder<SupTeleporter>& type);

    void Init(SupGameManager& manager, std::uint8_t id);

    /// Shows that it is about to work.
    void Antecipate();
    void ToggleActivation(bool active);

    /// Both ends.
    void Deactivate();
    void DebugActivate() { ToggleActivation(true); }

    bool IsActive = false;
    ObjectRef<SupTeleporter> ConnectedTeleporter;
    ObjectRef<SceneObject> Destination; ///< of those who arrive at this end

private:
    void OnTriggerEnter(const Touch& touch) override;

    ObjectRef<Orbis::Animator> Animator;
    ObjectRef<Vfx> VfxTeleportIn;
    float TeleportationDuration = 1;

    ObjectRef<SupGameManager> Manager;
    std::uint8_t Id = 0;
};

} // namespace Kwex::Valdor
