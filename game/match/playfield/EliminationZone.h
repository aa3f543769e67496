#pragma once
#include "engine/objects/Component.h"
#include "engine/objects/Event.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

class PawnController;

/// Drops a pawn that this client plays off the map for good, and a moment later tells the mode.
class EliminationZone final : public Component {
public:
    static void Describe(TypeBuilder<EliminationZone>& type);

    Event<PawnController&> OnEliminationZoneCollision;
    float DelayBeforeElimination = 0;

private:
    void OnTriggerEnter(const Touch& touch) override;
    Routine Eliminate(ObjectRef<PawnController> pawn);
};

} // namespace Kwex::Valdor
