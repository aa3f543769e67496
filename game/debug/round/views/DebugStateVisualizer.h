#pragma once
#include "engine/objects/Component.h"
#include "engine/objects/Event.h"
#include "game/Valdor.h"
#include "game/widgets/debug/DebugListeners.h"

namespace Orbis {
class WorldLabel;
} // namespace Orbis

namespace Kwex::Valdor {

class PawnController;
class PawnStateMachine;

/// Hangs on a pawn, and names its state while the pawns' switch is on.
class DebugStateVisualizer final : public Component, public IPawnDebugListener {
public:
    static void Describe(TypeBuilder<DebugStateVisualizer>& type);

    void SetText(std::string_view text);
    void OnPawnDebugUpdated(bool isEnabled) override;

private:
    void OnStarted() override;
    void OnLateUpdate() override;
    void Follow(const Ref<PawnStateMachine>& machine);

    ObjectRef<WorldLabel> State;

    ObjectRef<PawnController> Pawn;
    Ref<PawnStateMachine> Followed;
    Subscription StateChanges;
};

} // namespace Kwex::Valdor
