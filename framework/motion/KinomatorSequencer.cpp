/*
 * Answers a preset by starting the animators listed for it, each with its own delay and perhaps
 * another preset. PlayAsync begins a play of its own and SetupAnimationAsync joins a larger one;
 * both start the steps in PlaySequence and leave the waiting to Finish. The tasks and animators of
 * the last sequence are kept, for Finish to wait on and for Play and Pause to reach. Run-time
 * targets are stored first and handed to each animator just before it is set up.
 */
#include "framework/motion/KinomatorSequencer.h"

#include "engine/base/Checked.h"
#include "engine/base/Console.h"
#include "engine/base/Rounding.h"
#include "engine/tasks/Tasks.h"
#include "framework/motion/data/AnimationExtraAttr.h"

#include <fmt/format.h>

namespace Kwex::Tamber {

void KinomatorSequencer::KinomatorSetup::Describe(TypeBuilder<KinomatorSetup>& type)
{
    type.Name("Kwex.Tamber.Kelto.Kinom.KinomatorSetup");
    type.Member("Animator", &KinomatorSetup::Animator);
    type.Member("Preset", &KinomatorSetup::Preset);
    type.Member("Delay", &KinomatorSetup::StartDelay);
}

void KinomatorSequencer::Describe(TypeBuilder<KinomatorSequencer>& type)
{
    type.Name("Kwex.Tamber.Kelto.Kinom.KinomatorSequencer");
    type.Base<KinomatorBase>();
    type.Member("Sequences", &KinomatorSequencer::Sequences);
}
LIST_TYPE(KinomatorSequencer);

// Constructor and destructor are defined here, where AnimationExtraAttr is complete; the header
// only declares it.
KinomatorSequencer::KinomatorSequencer() = default;
KinomatorSequencer::~KinomatorSequencer() = default;

void KinomatorSequencer::OnMembersChanged()
{
    for (auto& [preset, steps] : Sequences)
        for (KinomatorSetup& step : steps)
            if (step.Animator.Get() == this) {
                // A sequencer that is its own step would set itself up without end. The step stays
                // in the list without an animator, so the loops over steps test for that.
                step.Animator = nullptr;
                Console::Warning("CUIDADO - Erro de loop Kinomator Sequencer auto contido - "
                                 "Kinomator Sequencer não pode estar dentro do mesmo Kinomator Sequencer");
            }
}

void KinomatorSequencer::OnCreated()
{
    // A driver that has set the initial state has passed it down already.
    if (!InitialStateOverridenAlready)
        PropagateInitialState();
}

void KinomatorSequencer::OnStarted()
{
    if (PlayOnStart)
        PlayAnimation(InitialStateKinomationPreset);
}

void KinomatorSequencer::PropagateInitialState()
{
    // Only animators in the sequence of the initial preset are reached; those used by other
    // presets alone keep their own settings.
    for (const KinomatorSetup& step : StepsOf(InitialStateKinomationPreset)) {
        if (step.Animator) {
            HandInitialStateTo(*step.Animator);
            continue;
        }
        const KinomationPreset preset = step.Preset.value_or(InitialStateKinomationPreset);
        Console::Error(fmt::format("Kinomator faltando em {} - preset {}", OwnerName(), NameOf(preset)));
    }
}

std::span<const KinomatorSequencer::KinomatorSetup> KinomatorSequencer::StepsOf(KinomationPreset preset) const
{
    // A missing preset gives an empty span, so loops over it do nothing. The span points into
    // Sequences and holds only while that is left unchanged.
    const auto* const steps = FindValue(Sequences, preset);
    return steps ? *steps : std::span<const KinomatorSetup>();
}

float KinomatorSequencer::GetAnimDuration(KinomationPreset preset) const
{
    float longest = 0;
    for (const KinomatorSetup& step : StepsOf(preset))
        if (step.Animator)
            longest = std::max(longest, step.StartDelay + step.Animator->GetAnimDuration(step.Preset.value_or(preset)));
    return longest;
}

Task<> KinomatorSequencer::PlayAsync(KinomationPreset preset, float delay)
{
    // This is no coroutine, so the steps are started within the call, whether or not the task is
    // awaited.
    PlaySequence({.Preset = preset, .StartDelay = delay, .PlayingAnimationGuid = Guid::New()});
    // Cleared only after PlaySequence, which reads it to hand the targets on; the next play then
    // doesn't repeat them.
    HasDynamicAnimation = false;
    return Finish(preset);
}

Task<> KinomatorSequencer::SetupAnimationAsync(PlayRequest play)
{
    PlaySequence(play);
    return Finish(play.Preset);
}

void KinomatorSequencer::PlaySequence(const PlayRequest& play)
{
    CallbackOnStartByPreset(play);
    // Leaves before the lists are cleared, so Finish finds the tasks of the last play and waits
    // for those. The start actions have been called for by then.
    if (!HasPreset(play.Preset))
        return;
    KinomatorsList.clear();
    PlayingTasksList.clear();
    for (const KinomatorSetup& step : StepsOf(play.Preset)) {
        if (!step.Animator || !step.Animator->Owner().IsActive())
            continue;
        // Has to come before SetupAnimationAsync: a nested sequencer hands its targets on during
        // that call.
        if (HasDynamicAnimation)
            HandTargetsTo(*step.Animator);
        PlayRequest part = play;
        part.Preset = step.Preset.value_or(play.Preset);
        // Delays add up through nested animators: a play delayed by 0.1 starts a step with 0.04
        // after 0.14.
        part.StartDelay += step.StartDelay;
        PlayingTasksList.push_back(step.Animator->SetupAnimationAsync(part));
        KinomatorsList.push_back(step.Animator);
    }
}

Task<> KinomatorSequencer::Finish(KinomationPreset preset)
{
    // The list is not moved from, so that a later request for a missing preset can wait on the
    // same tasks.
    co_await WhenAll(PlayingTasksList);
    CallbackOnCompleteByPreset(preset);
}

void KinomatorSequencer::HandTargetsTo(KinomatorBase& animator) const
{
    // Call this only while HasDynamicAnimation is set; TakeDynamicAnimation raises that flag and
    // makes the record together.
    const AnimationExtraAttr& targets = *DynamicAnimationExtraAttr;
    if (targets.MoveToType == MoveToType::EngineObject)
        animator.SetDynamicAnimation(targets.FromTarget, targets.ToTarget, targets.OnEachTargetReached);
    else if (targets.MoveToType == MoveToType::Bag)
        animator.SetDynamicAnimation(targets.FromBagItem, targets.ToBagItem, targets.OnEachTargetReached);
    else
        animator.SetDynamicAnimation(targets.ToPos, targets.OnEachTargetReached);

    // Both kinds of counter share their two ends, which are rounded only for whoever wants whole numbers.
    const int from = NearestInteger(targets.FromValue);
    const int to = NearestInteger(targets.ToValue);
    const bool isWhole = static_cast<bool>(targets.UpdatedIntValue);
    animator.SetDynamicAnimation(from, to, targets.UpdatedIntValue);
    // Comes second on purpose: in an animator's record both overloads write the same two ends, and
    // the last call decides. For a float counter from 0.25 to 1.75 the call above leaves 0 and 2,
    // and this one puts the exact values back.
    animator.SetDynamicAnimation(
        isWhole ? float(from) : targets.FromValue, isWhole ? float(to) : targets.ToValue, targets.UpdatedFloatValue);
}

AnimationExtraAttr* KinomatorSequencer::TakeDynamicAnimation()
{
    HasDynamicAnimation = true;
    // Made on first use and then kept, so a move and a counter set one after the other share one
    // record.
    if (!DynamicAnimationExtraAttr)
        DynamicAnimationExtraAttr = MakeRef<AnimationExtraAttr>();
    return DynamicAnimationExtraAttr.Get();
}

void KinomatorSequencer::Play()
{
    KinomatorBase::Play();
    // Holds only what the last sequence started, so steps passed over as inactive are not reached.
    // An animator may have gone since, hence the test.
    for (const ObjectRef<KinomatorBase>& animator : KinomatorsList)
        if (animator)
            animator->Play();
}

void KinomatorSequencer::Pause()
{
    KinomatorBase::Pause();
    for (const ObjectRef<KinomatorBase>& animator : KinomatorsList)
        if (animator)
            animator->Pause();
}

} // namespace Kwex::Tamber
