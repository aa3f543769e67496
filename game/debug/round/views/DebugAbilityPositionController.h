#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"
#include "game/widgets/debug/DebugListeners.h"

namespace Kwex::Valdor {

class PawnAbilityPositionController;
class PawnAura;

/// Hangs on a pawn, and marks where it would throw and drop an ability while the pawns' switch is on.
class DebugAbilityPositionController final : public Component, public IPawnDebugListener {
public:
    static void Describe(TypeBuilder<DebugAbilityPositionController>& type);

    void OnPawnDebugUpdated(bool isEnabled) override;

private:
    void OnStarted() override;
    void OnLateUpdate() override;

    ObjectRef<PawnAura> DebugForwardAura;
    ObjectRef<PawnAura> DebugBackwardsAura;
    ObjectRef<PawnAbilityPositionController> Positions;
};

} // namespace Kwex::Valdor
