#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Orbis {
class Collider;
class Particles;
} // namespace Orbis

namespace Kwex::Valdor {

class AudioPlayer;
class SupGameManager;

/// A gap in a wall that shuts behind the first who passes, once the server has confirmed it and a warning has run out.
class SupGate final : public Component {
public:
    enum class GateState { Open, Closed, Inactive };

    static constexpr float WarningSeconds = 2;

    static void Describe(TypeBuilder<SupGate>& type);

    void Init(SupGameManager& manager, std::uint8_t doorId);
    void DoorOpen();
    void DoorInactive();
    void DoorClose(float warningDuration);
    void DebugClose() { DoorClose(WarningSeconds); }

    GateState CurrentGateState = GateState::Inactive;
    ObjectRef<Collider> BlockCollider;

private:
    enum class Look { Inactive, Open, Warning, Closed };

    void OnTriggerEnter(const Touch& touch) override;
    void Enter(GateState state, Look look);
    void Show(Look look);

    ObjectRef<Particles> PfxOpen;
    ObjectRef<Particles> PfxWarning;
    ObjectRef<Particles> PfxClosed;
    std::vector<ObjectRef<SceneObject>> Meshes; // by look
    ObjectRef<AudioPlayer> AudioWarning;
    ObjectRef<AudioPlayer> AudioClose;

    ObjectRef<SupGameManager> Manager;
    std::uint8_t DoorId = 0;
    RoutineHandle Warning;
};

} // namespace Kwex::Valdor
