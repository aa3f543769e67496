#include "game/debug/round/views/DebugAbilityPositionController.h"

#include "engine/objects/SceneObject.h"
#include "framework/application/Lookups.h"
#include "game/pawns/abilities/PawnAbilityPositionController.h"
#include "game/pawns/looks/PawnAura.h"
#include "game/session/components/TeamDefinition.h"
#include "game/widgets/debug/DebugSwitches.h"

namespace Kwex::Valdor {

void DebugAbilityPositionController::Describe(TypeBuilder<DebugAbilityPositionController>& type)
{
    type.Name("Kwex.Valdor.Debug.DebugAbilityPositionController");
    type.Base<Component>();
    type.Required("DebugForwardAura", &DebugAbilityPositionController::DebugForwardAura);
    type.Required("DebugBackwardsAura", &DebugAbilityPositionController::DebugBackwardsAura);
}
LIST_TYPE(DebugAbilityPositionController);

void DebugAbilityPositionController::OnStarted()
{
    Positions = Owner().FindAbove<PawnAbilityPositionController>();
    DebugForwardAura->SetAuraType(TeamDefinition::TeamB, false);
    DebugBackwardsAura->SetAuraType(TeamDefinition::TeamB, false);
    GetPersistentObject<DebugPawnStateManager>()->RegisterListener(*this);
}

void DebugAbilityPositionController::OnPawnDebugUpdated(bool isEnabled)
{
    DebugForwardAura->Owner().SetActive(isEnabled);
    DebugBackwardsAura->Owner().SetActive(isEnabled);
}

void DebugAbilityPositionController::OnLateUpdate()
{
    constexpr Vector3 OffTheGround{0, 0.05f, 0};
    if (!DebugForwardAura->IsRunning() || !Positions->Initialized())
        return;
    DebugForwardAura->Owner().SetPosition(Positions->GetForwardPosition() + OffTheGround);
    DebugBackwardsAura->Owner().SetPosition(Positions->GetBackwardPosition() + OffTheGround);
}

} // namespace Kwex::Valdor
