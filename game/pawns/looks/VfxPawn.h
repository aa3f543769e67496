#pragma once
#include "engine/base/Colour.h"
#include "game/widgets/effects/Vfx.h"

namespace Kwex::Valdor {

class PawnVfxController;

enum class VisualElementsChangeState { NoChange, Show, Hide };
void Describe(TypeBuilder<VisualElementsChangeState>& type);

/// An effect that also changes the pawn on which it plays. But for the invulnerable look, the change stays until another
/// effect undoes it.
class VfxPawn final : public Vfx {
public:
    static void Describe(TypeBuilder<VfxPawn>& type);

    /// Any effect, with its change if it has one. That is made anew each time, also while the effect is playing.
    static void PlayOn(Vfx& effect, PawnVfxController& pawn);

    void Stop() override;
    /// If the delayed effect is yet to come, its whole delay begins anew.
    void Postpone();

private:
    void Change(PawnVfxController& pawn);
    void PlayDelayed();

    bool RespawnAfter = false; // plays Respawn after the pawn's respawn time
    bool ResetChanges = false; // a change of transparency ends at once
    bool DoTransparencyChange = false;
    float TransparencyValue = 0;
    float TransparencyChangeDuration = 0;
    Colour TransitionColor = Colour::Black();
    bool DoAnimatorSpeedChange = false;
    float AnimatorSpeed = 1;
    VisualElementsChangeState VisualElementsChange = VisualElementsChangeState::NoChange;
    bool InvulnerabilityFeedback = false;
    ObjectRef<Vfx> DelayedVfx;
    float Delay = 0;
    RoutineHandle Delayed;

    ObjectRef<PawnVfxController> VfxController;
};

} // namespace Kwex::Valdor
