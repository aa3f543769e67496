/*
 * Carries one icon from its intro to its end, each step started by the completion of the animation
 * before it. `PlayAnimation` stores the flight and clears the flags, `Collect` leads on to the
 * flight or the pop, and `PlayLast` starts the final animation beside a timer. `CheckOnComplete`
 * reports to the owner once both are over. `IsCancelled` cuts this chain, and `PlayCancelAnim`
 * then reports through its own callback.
 */
#include "framework/effects/flying/VoraFxUfo.h"

#include "engine/base/TypeBuilder.h"
#include "engine/canvas/Canvas.h"
#include "engine/effects/Particles.h"
#include "engine/effects/Trail.h"
#include "framework/motion/KinomatorBase.h"

namespace Kwex::Tamber {

void VoraFxUfo::Describe(TypeBuilder<VoraFxUfo>& type)
{
    type.Name("Kwex.Tamber.Kelto.VoraFx.Controller.VoraFxUfo");
    type.Base<KeltoUItemViewBase>();
    type.Required("Kinomator", &VoraFxUfo::Kinomator);
    type.Member("DelayBeforeKill", &VoraFxUfo::DelayBeforeKill);
    type.Member("VoraFxUfoCustomizer", &VoraFxUfo::VoraFxUfoCustomizer);
    type.Member("CanvasList", &VoraFxUfo::CanvasList);
    type.Member("ParticlesList", &VoraFxUfo::ParticlesList);
    type.Member("TrailRendererList", &VoraFxUfo::TrailRendererList);
    // The name leads to the list of listeners, not to the event member that is called the same.
    // `PlayTargetReached` serves both.
    type.Member("OnTargetReached", &VoraFxUfo::TargetReachedListeners);
}
LIST_TYPE(VoraFxUfo);

void VoraFxUfo::Setup(const Tamber::VoraFxUfoCustomizer& customizer, SortingLayer layerOrderId)
{
    if (!customizer.Customize)
        return;
    UpdateLayerOrder(layerOrderId);
    // The records come from the generator's customizer, the parts they are applied to from the
    // icon's own.
    VoraFxUfoCustomizer.SetupByPropertiesList(customizer.VoraFxCustomizePropertiesList);
}

void VoraFxUfo::UpdateLayerOrder(SortingLayer layerOrderId)
{
    for (const ObjectRef<Canvas>& canvas : CanvasList)
        canvas->SetSortingLayer(layerOrderId);
    for (const ObjectRef<Particles>& particles : ParticlesList)
        particles->SortingLayer = layerOrderId;
    for (const ObjectRef<Trail>& trail : TrailRendererList)
        trail->SortingLayer = layerOrderId;
}

void VoraFxUfo::PlayAnimation(const Flight& flight, std::function<void()> onComplete)
{
    Plan = flight;
    // An icon that waits for a call to `Collect` has waited already, so it leaves at once.
    if (!Plan.AutoCollect)
        Plan.GotoDelay = 0;
    OnComplete = std::move(onComplete);
    Collected = IsCancelled = OnAnimComplete = OnParticleComplete = false;

    if (Plan.CenterOut)
        Kinomator->SetDynamicAnimation(Plan.StartingPos);
    PlayThen(
        Plan.CenterOut ? KinomationPreset::IntroPositive : KinomationPreset::Intro, Plan.StartDelay, &VoraFxUfo::IntroFinished);
}

/// The play that a cancel has stopped still completes, and must lead nowhere.
void VoraFxUfo::PlayThen(KinomationPreset preset, float delay, void (VoraFxUfo::*next)())
{
    const auto goOn = [this, next] {
        if (!IsCancelled)
            (this->*next)();
    };
    Kinomator->PlayAnimation(preset, *this, goOn, delay);
}

void VoraFxUfo::IntroFinished()
{
    if (Plan.AutoCollect)
        Collect();
}

void VoraFxUfo::Collect()
{
    // `Collect` may be called while the intro still plays, and `IntroFinished` then calls it
    // again. The exchange lets only the first call through.
    if (IsCancelled || std::exchange(Collected, true))
        return;
    if (Plan.AutoPop)
        return PlayLast(KinomationPreset::Collect, Plan.GotoDelay);
    Kinomator->SetDynamicAnimation(Plan.TargetPos);
    PlayThen(KinomationPreset::GoToTarget, Plan.GotoDelay, &VoraFxUfo::PlayTargetReached);
}

void VoraFxUfo::PlayTargetReached()
{
    CallListeners(TargetReachedListeners);
    OnTargetReached();
    if (IsAlive() && !IsCancelled) // whoever listens may have closed the screen
        PlayLast(KinomationPreset::Outro, 0);
}

void VoraFxUfo::PlayLast(KinomationPreset preset, float delay)
{
    PlayThen(preset, delay, &VoraFxUfo::KinomFinished);
    // The timer runs beside the animation, so the longer one counts, not the sum: an outro of 0.4
    // seconds and a `DelayBeforeKill` of 1 complete after 1 second.
    WaitToFinisTrails().Forget();
}

void VoraFxUfo::KinomFinished()
{
    OnAnimComplete = true;
    CheckOnComplete();
}

/// No routine: like the animations it goes on while the screen is switched off.
Task<> VoraFxUfo::WaitToFinisTrails()
{
    co_await Seconds(DelayBeforeKill);
    OnParticleComplete = true;
    CheckOnComplete();
}

void VoraFxUfo::CheckOnComplete()
{
    // The callback is moved out before it runs. It can't run twice, and it outlives the icon,
    // which it may destroy.
    if (IsAlive() && !IsCancelled && OnAnimComplete && OnParticleComplete && OnComplete)
        std::exchange(OnComplete, nullptr)();
}

void VoraFxUfo::PlayCancelAnim(std::function<void()> onComplete)
{
    // Calls the animator directly, because `PlayThen` would drop the completion now that
    // `IsCancelled` is set. The callback of a second call is never run.
    if (!std::exchange(IsCancelled, true))
        Kinomator->PlayAnimation(KinomationPreset::Collect, *this, std::move(onComplete));
}

} // namespace Kwex::Tamber
