#pragma once
#include "game/pawns/movement/DeathType.h"
#include "game/pawns/states/BaseState.h"

// How a pawn takes what is done to it.
namespace Kwex::Valdor {

/// Neither steered nor able to use an ability.
class HelplessState : public BaseState {
    void OnAbilityPerformed(int /*slotNumber*/) override {}
};

/// Helpless for a time. Whatever covers it has stopped its timer, so it leaves with that.
class TimedState : public HelplessState {
    void GotBackOnTop(PawnStateResult /*result*/) override { PopState(); }
};

/// Only passed through, on the way to the floor.
class SlippingOnBananaState final : public HelplessState {
public:
    SlippingOnBananaState(std::uint32_t bananaServerId, float duration) : BananaServerId(bananaServerId), Duration(duration) {}

private:
    void Init() override;
    void OnBananaTriggered(std::uint32_t, float) override {}

    std::uint32_t BananaServerId;
    float Duration;
};

class KnockdownState final : public TimedState {
public:
    explicit KnockdownState(float duration) : Duration(duration) {}

private:
    void Init() override;
    PawnStateResult WillLeaveStack() override;
    void OnStun(float) override {}

    float Duration;
};

/// Gone, until it comes back to where it last stood safely.
class AwayState : public TimedState {
protected:
    void ComeBackAfterRespawnTime(DeathType death);

private:
    void WillLeaveTop(const BaseState& newState) override;

    DeathType Death{};
    RoutineHandle Waiting;
};

class ShockState final : public AwayState {
    void Init() override;
    void OnMoveCanceled() override {}
    void OnBananaTriggered(std::uint32_t, float) override {}
    void OnStun(float) override {}
    void OnObstacleHit() override {}
    void OnShockTriggered() override {}
};

class ShoveState final : public TimedState {
    void Init() override;
    void OnObstacleHit() override;
    void OnTagged() override;

    Routine Shove(float loseControlDuration, float vfxDuration);
};

class DizzyState final : public TimedState {
public:
    explicit DizzyState(float duration) : OriginalDuration(duration) {}

private:
    void Init() override;
    PawnStateResult WillLeaveStack() override;

    float OriginalDuration;
};

/// Without a respawn the pawn stays frozen after it.
class DrownState final : public AwayState {
public:
    explicit DrownState(bool respawn) : Respawn(respawn) {}

private:
    void Init() override;
    void OnFallIntoWater(bool) override {}
    void OnBananaTriggered(std::uint32_t, float) override {}
    void OnObstacleHit() override {}
    void OnStun(float) override {}

    bool Respawn;
};

class TeleportState final : public TimedState {
public:
    explicit TeleportState(float duration) : Duration(duration) {}

private:
    void Init() override;
    void OnTeleport(float duration) override;
    void WillLeaveTop(const BaseState& newState) override;

    Routine Float();
    void Land() const;

    RoutineHandle Floating;
    float Duration;
};

/// Gone in a puff, for good.
class PoofState final : public HelplessState {
    void Init() override;
};

/// The round is over for this pawn: it freezes as soon as it stands.
class QualifiedOrEliminated final : public HelplessState {
public:
    explicit QualifiedOrEliminated(bool qualified) : Qualified(qualified) {}

private:
    void Init() override;
    void Step() override;
    void OnGrounded() override;
    void OnStartedSlippingOnIce(float, float, float) override {}
    void OnStoppedSlippingOnIce(float) override {}
    void OnShockTriggered() override {}
    void OnFallIntoWater(bool respawn) override;
    void OnFallOffMap(bool respawn) override;
    void OnObstacleHit() override {}
    void OnSpeedUp(float) override {}
    void OnFlagGrabbed(SceneObject&, TeamDefinition) override {}
    void OnLoseFlag() override {}
    void OnTagged() override {}

    void Cheer() const;
    void ComeBackForPicture() const;

    bool Qualified;
};

/// The bottom of the stack of a pawn that another client moves. It hears only of the end of its round.
class NetworkState final : public HelplessState {
    void Update() override {}
    void Step() override {}
    void OnMoveCanceled() override {}
    void OnBananaTriggered(std::uint32_t, float) override {}
    void OnStartedSlippingOnIce(float, float, float) override {}
    void OnStoppedSlippingOnIce(float) override {}
    void OnShockTriggered() override {}
    void OnFallIntoWater(bool) override {}
    void OnFallOffMap(bool) override {}
    void OnObstacleHit() override {}
    void OnTeleport(float) override {}
    void OnStun(float) override {}
    void OnSpeedUp(float) override {}
    void OnLoseFlag() override {}
    void OnFlagGrabbed(SceneObject&, TeamDefinition) override {}
    void OnEnterAnswerZone(TeamDefinition) override {}
    void OnTagged() override {}
    void OnEnterCage() override {}
    void OnLeaveCage() override {}
};

} // namespace Kwex::Valdor
