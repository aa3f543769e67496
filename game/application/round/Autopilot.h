#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

class PawnController;

/// Plays a round in nobody's stead: the mode's bot manager steers the local player's pawn, which stays the local player's in all
/// else, and the abilities' keys are pressed now and then. Add it to any object of the round.
class Autopilot final : public Component {
public:
    static void Describe(TypeBuilder<Autopilot>& type);

private:
    void OnStarted() override { StartRoutine(Play()); }
    Routine Play();
};

} // namespace Kwex::Valdor
