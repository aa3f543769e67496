/*
 * Moves two auras to the forward and backward points that a pawn's PawnAbilityPositionController
 * gives. OnStarted finds that controller above the object and registers with
 * DebugPawnStateManager, whose calls to OnPawnDebugUpdated switch both auras' objects on or off.
 * OnLateUpdate then keeps them in place, but only while the forward aura runs and the positions
 * are initialized.
 */
#include "engine/objects/Component.h"
#include "engine/objects/SceneObject.h"
#include "framework/application/Lookups.h"
#include "game/Valdor.h"
#include "game/pawns/abilities/PawnAbilityPositionController.h"
#include "game/pawns/looks/PawnAura.h"
#include "game/session/components/TeamDefinition.h"
#include "game/widgets/debug/DebugListeners.h"
#include "game/widgets/debug/DebugSwitches.h"

namespace Kwex::Valdor {

namespace {

/// Hangs on a pawn, and marks where it would throw and drop an ability while the pawns' switch is on.
class DebugAbilityPositionController final : public Component, public IPawnDebugListener {
public:
    static void Describe(TypeBuilder<DebugAbilityPositionController>& type)
    {
        type.Name("Kwex.Valdor.Debug.DebugAbilityPositionController");
        type.Base<Component>();
        type.Required("DebugForwardAura", &DebugAbilityPositionController::DebugForwardAura);
        type.Required("DebugBackwardsAura", &DebugAbilityPositionController::DebugBackwardsAura);
    }

    void OnPawnDebugUpdated(bool isEnabled) override
    {
        DebugForwardAura->Owner().SetActive(isEnabled);
        DebugBackwardsAura->Owner().SetActive(isEnabled);
    }

private:
    void OnStarted() override
    {
        Positions = Owner().FindAbove<PawnAbilityPositionController>();
        DebugForwardAura->SetAuraType(TeamDefinition::TeamB, false);
        DebugBackwardsAura->SetAuraType(TeamDefinition::TeamB, false);
        // Registering comes last, so that a call to OnPawnDebugUpdated finds the auras with their
        // type already set.
        GetPersistentObject<DebugPawnStateManager>()->RegisterListener(*this);
    }

    void OnLateUpdate() override
    {
        // A point at height 0 is marked at 0.05, so that the aura is not drawn in the same plane
        // as the floor.
        constexpr Vector3 OffTheGround{0, 0.05f, 0};
        // Both auras are switched together, so the forward one answers for the pair. The positions
        // must not be asked for before they are initialized.
        if (!DebugForwardAura->IsRunning() || !Positions->Initialized())
            return;
        DebugForwardAura->Owner().SetPosition(Positions->GetForwardPosition() + OffTheGround);
        DebugBackwardsAura->Owner().SetPosition(Positions->GetBackwardPosition() + OffTheGround);
    }

    ObjectRef<PawnAura> DebugForwardAura;
    ObjectRef<PawnAura> DebugBackwardsAura;
    ObjectRef<PawnAbilityPositionController> Positions;
};

LIST_TYPE(DebugAbilityPositionController);

} // namespace

} // namespace Kwex::Valdor
