#pragma once
#include "game/pawns/states/BaseState.h"

namespace Kwex::Valdor {

/// Asks the server for the ability's object, and is gone again before the press returns, also where that fails.
class UsingAbilityState final : public BaseState {
public:
    explicit UsingAbilityState(int slotNumber) : SlotNumber(slotNumber) {}

private:
    void Init() override;
    PawnStateResult WillLeaveStack() override { return PawnStateResult::UsingAbility; }
    void OnAbilityPerformed(int /*slotNumber*/) override {}

    void Use();

    int SlotNumber;
};

} // namespace Kwex::Valdor
