#pragma once
#include "engine/base/Maths.h"
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

class GameModeConfig;
class NPCPath;
class PawnController;

/// Runs a tutorial's companion along a route, as a player's hands would.
class RunnerNPCController final : public Component {
public:
    static void Describe(TypeBuilder<RunnerNPCController>& type);

    void Init(Ref<GameModeConfig> gameModeConfig);
    void SetReady(bool isReady) { Ready = isReady; }
    void SetReadyTrue() { Ready = true; }

    /// It sets off at once, and keeps the pauses of its first route.
    void AssignNewPath(ObjectRef<NPCPath> path);
    void JumpPress();

    ObjectRef<Valdor::PawnController> PawnController;
    ObjectRef<NPCPath> NpcPath;
    bool CanJump = true; // at steps and gaps; a trigger makes it jump in any case

private:
    void OnEnabled() override;
    void OnDisabled() override;
    void OnUpdate() override;
    Vector3 NextDirection();
    bool IsJumpWanted() const;
    void OnPlayerTeleport(Vector3 from);

    std::vector<Vector3> WayPoints;
    std::size_t PointIndex = 0;
    float WayPointInterval = 0;
    float WaitTime = 0;
    bool Ready = false;
    bool Jumping = false;
};

} // namespace Kwex::Valdor
