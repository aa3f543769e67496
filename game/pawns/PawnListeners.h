#pragma once
#include "engine/base/Maths.h"
#include "game/Valdor.h"

#include <cstdint>

namespace Orbis {
class SceneObject;
}

// The roads by which events reach a pawn's states, and the one by which its actions get back to the buttons.
namespace Kwex::Valdor {

enum class TeamDefinition;

/// What a player's hands or a bot's brain ask of a pawn. Directions lie flat in the world, and are at most 1 long.
class IInputListener {
public:
    virtual ~IInputListener() = default;

    virtual void OnJumpStarted() = 0;
    virtual void OnJumpCanceled() = 0;
    virtual void OnMoveStarted() = 0;
    virtual void OnMovePerformed(Vector3 direction) = 0;
    virtual void OnMoveCanceled() = 0;
    virtual void OnDashPerformed() = 0;
    virtual void OnAbilityPerformed(int slotNumber) = 0;
    virtual void OnCameraInputUpdated(Vector2 direction) = 0;
};

class IWorldEventListener {
public:
    virtual ~IWorldEventListener() = default;

    virtual void OnShockTriggered() = 0;
    virtual void OnStartSnowmanEffect(float acceleration, float decceleration, float maxSpeed) = 0;
    virtual void OnEndSnowmanEffect(float secondsToStop) = 0;
    virtual void OnBananaTriggered(std::uint32_t bananaServerId, float knockdownDuration) = 0;
    virtual void OnFallIntoWater(bool respawn) = 0;
    virtual void OnFallOffMap(bool respawn) = 0;
    virtual void OnObstacleHit() = 0;
    virtual void OnQualified() = 0;
    virtual void OnEliminated() = 0;
    virtual void OnTeleport(float duration) = 0;
    virtual void OnStun(float duration) = 0;
    virtual void OnSpeedUp(float duration) = 0;
    virtual void OnGrounded() = 0;
};

/// The flag modes.
class ICtfEventListener {
public:
    virtual ~ICtfEventListener() = default;

    virtual void OnLoseFlag() = 0;
    virtual void OnFlagGrabbed(SceneObject& flag, TeamDefinition team) = 0;
    virtual void OnEnterAnswerZone(TeamDefinition team) = 0;
    virtual void OnStopAnswering() = 0;
};

/// Rock, paper, scissors.
class IJkpEventListener {
public:
    virtual ~IJkpEventListener() = default;

    virtual void OnTagged() = 0;
    virtual void OnEnterCage() = 0;
    virtual void OnLeaveCage() = 0;
};

/// Snakes and tortoises.
class IMvwEventListener {
public:
    virtual ~IMvwEventListener() = default;

    virtual void OnSnakeHit() = 0;
};

/// Hears what the local player's pawn really did, to lock the button for so many seconds.
class IPawnActionsListener {
public:
    virtual ~IPawnActionsListener() = default;

    virtual void OnDashPerformed(float cooldown) = 0;
    virtual void OnAbilityPerformed(int slotNumber, float cooldown) = 0;
};

} // namespace Kwex::Valdor
