#pragma once
#include "engine/objects/ObjectRef.h"
#include "game/pawns/states/ReactionStates.h"

// The states that only one kind of round knows.
namespace Kwex::Valdor {

/// Caught, and held in place until it is put into the cage.
class TaggedState final : public HelplessState {
    void Init() override;
    void GotBackOnTop(PawnStateResult result) override;
    void MissedWhileCovered(Release release) override { IsReleased |= release == Release::EnterCage; }
    void OnEnterCage() override;
    void OnTagged() override {}
    void OnObstacleHit() override {}
    void OnShockTriggered() override {}
    void OnFallIntoWater(bool) override {}
    void OnFallOffMap(bool) override {}
    void OnStun(float) override {}
    void OnBananaTriggered(std::uint32_t, float) override {}

    bool IsReleased = false;
};

/// Stands and runs by itself, so it lasts as long as the flag is held.
class CarryFlagState final : public BaseState {
public:
    CarryFlagState(SceneObject& flag, TeamDefinition team);

private:
    void Init() override;
    void GotBackOnTop(PawnStateResult result) override;
    void OnMovePerformed(Vector3 direction) override;
    void OnJumpStarted() override;
    void OnDashPerformed() override;

    ObjectRef<SceneObject> Flag;
    TeamDefinition Team;
};

/// Waits below a dizzy spell, and then tells a carrying state further down that it is over.
class LostFlagState final : public BaseState {
    void Init() override;
    PawnStateResult WillLeaveStack() override { return PawnStateResult::LostFlag; }
    void GotBackOnTop(PawnStateResult /*result*/) override { PopState(); }
    void OnLoseFlag() override {}
};

class AnsweringState final : public HelplessState {
    void Init() override;
    PawnStateResult WillLeaveStack() override;
    void GotBackOnTop(PawnStateResult result) override;
    void MissedWhileCovered(Release release) override { IsReleased |= release == Release::StopAnswering; }
    void OnStopAnswering() override { PopState(); }
    void OnLoseFlag() override {}
    void OnBananaTriggered(std::uint32_t, float) override {}
    void OnStun(float) override {}

    bool IsReleased = false;
};

} // namespace Kwex::Valdor
