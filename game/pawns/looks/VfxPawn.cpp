#include "game/pawns/looks/VfxPawn.h"

#include "game/pawns/looks/PawnVfxController.h"

namespace Kwex::Valdor {

void Describe(TypeBuilder<VisualElementsChangeState>& type)
{
    type.Name("Kwex.Valdor.VisualElementsChangeState");
    type.Value<VisualElementsChangeState::NoChange>();
    type.Value<VisualElementsChangeState::Show>();
    type.Value<VisualElementsChangeState::Hide>();
}

void VfxPawn::Describe(TypeBuilder<VfxPawn>& type)
{
    type.Name("Kwex.Valdor.VfxPawn");
    type.Base<Vfx>();
    type.Member("RespawnAfter", &VfxPawn::RespawnAfter);
    type.Member("ResetChanges", &VfxPawn::ResetChanges);
    type.Member("DoTransparencyChange", &VfxPawn::DoTransparencyChange);
    type.Member("TransparencyValue", &VfxPawn::TransparencyValue);
    type.Member("TransparencyChangeDuration", &VfxPawn::TransparencyChangeDuration);
    type.Member("TransitionColor", &VfxPawn::TransitionColor);
    type.Member("DoAnimatorSpeedChange", &VfxPawn::DoAnimatorSpeedChange);
    type.Member("AnimatorSpeed", &VfxPawn::AnimatorSpeed);
    type.Member("VisualElementsChange", &VfxPawn::VisualElementsChange);
    type.Member("InvulnerabilityFeedback", &VfxPawn::InvulnerabilityFeedback);
    type.Member("DelayedVfx", &VfxPawn::DelayedVfx);
    type.Member("Delay", &VfxPawn::Delay);
}
LIST_TYPE(VfxPawn);

void VfxPawn::PlayOn(Vfx& effect, PawnVfxController& pawn)
{
    effect.Play();
    if (auto* const changing = dynamic_cast<VfxPawn*>(&effect))
        changing->Change(pawn);
}

void VfxPawn::Change(PawnVfxController& pawn)
{
    VfxController = pawn;
    if (DoTransparencyChange)
        pawn.SetTransparency(TransparencyValue, TransparencyChangeDuration, TransitionColor);
    if (DoAnimatorSpeedChange)
        pawn.SetAnimatorSpeed(AnimatorSpeed);
    if (ResetChanges)
        pawn.ResetTransparencyTween();
    if (VisualElementsChange != VisualElementsChangeState::NoChange)
        pawn.HideVisualElements(VisualElementsChange == VisualElementsChangeState::Hide);
    if (DelayedVfx)
        PlayDelayed();
    if (RespawnAfter)
        pawn.StartRoutine(pawn.RespawnAfterRespawnTime());
    if (InvulnerabilityFeedback)
        pawn.SetInvulnerability(true);
}

void VfxPawn::PlayDelayed()
{
    Delayed = CallAfter(Delay, [this] { PlayOn(*DelayedVfx, *VfxController); });
}

void VfxPawn::Postpone()
{
    if (!Delayed.IsRunning())
        return;
    Delayed.Stop();
    PlayDelayed();
}

void VfxPawn::Stop()
{
    Vfx::Stop();
    if (VfxController && InvulnerabilityFeedback)
        VfxController->SetInvulnerability(false);
}

} // namespace Kwex::Valdor
