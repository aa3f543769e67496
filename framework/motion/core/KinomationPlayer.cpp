/*
 * Keeps the sequences and has them filled. A caller takes a new id, creates the sequence for it,
 * lets PlayKinomationSetup fill it through the converter that suits the step's setup type, and
 * then plays it. One map leads from id to sequence, the other from an object's id to its animation
 * ids, which serves the calls that act on a whole object. An unknown id gives an empty sequence,
 * so most calls need no check of their own.
 */
#include "framework/motion/core/KinomationPlayer.h"

#include "engine/base/Checked.h"
#include "engine/host/Engine.h"
#include "framework/motion/core/KinomLogger.h"
#include "framework/motion/core/KinomationToTween.h"
#include "framework/motion/core/PlayerConverters.h"

namespace Kwex::Tamber {

KinomationPlayer& KinomationPlayer::Current()
{
    return Engine::Get<KinomationPlayer>();
}

void KinomationPlayer::SetupInitialState(const KinomStep& step, bool resetTransformOnInit)
{
    switch (step.Setup.AnimationSetupType) {
    case AnimationSetupType::Kinomation:
        return PlayerConverterKinomator::SetupInitialState(step, resetTransformOnInit);
    case AnimationSetupType::SpecialMoveFromBorder:
        return PlayerConverterMoveFromBorder::SetupInitialState(step);
    case AnimationSetupType::KinomDynamicPosition:
        return PlayerConverterDynamicKinom::SetupInitialState(step, resetTransformOnInit);
    // The other setup types put nothing in place before they play.
    default:
        return;
    }
}

void KinomationPlayer::PlayKinomationSetup(int animId, const KinomStep& step)
{
    // The sequence must have been created under this id first; without an active one the step is
    // passed over, since there is nothing to fill.
    const Sequence sequence = SequenceOf(animId);
    if (!sequence.IsActive())
        return KinomLogger::Warning("No sequence for the animation id {}", animId);
    const KinomationToTween tweens(sequence);
    switch (step.Setup.AnimationSetupType) {
    case AnimationSetupType::Kinomation:
        return PlayerConverterKinomator::SetupKinomation(tweens, step);
    case AnimationSetupType::SpecialMoveFromBorder:
        return PlayerConverterMoveFromBorder::SetupMoveFromBorder(tweens, step);
    case AnimationSetupType::OrbisAnimator:
        return PlayerConverterCallback::SetupAnimator(tweens, step.Setup);
    case AnimationSetupType::OrbisParticles:
        return PlayerConverterCallback::SetupParticle(tweens, step.Setup);
    case AnimationSetupType::CanvasOrder:
        return PlayerConverterCallback::SetupCanvasOrder(tweens, step.Setup);
    case AnimationSetupType::OrbisEvent:
        return PlayerConverterCallback::SetupOrbisEvent(tweens, step.Setup);
    case AnimationSetupType::DsLayoutChanger:
        return PlayerConverterDsLayoutChanger::SetupDsLayoutChanger(tweens, step);
    case AnimationSetupType::KinomDynamicPosition:
        return PlayerConverterDynamicKinom::SetupDynamicPosition(tweens, step);
    case AnimationSetupType::KinomDynamicValue:
        return PlayerConverterDynamicKinom::SetupDynamicValue(tweens, step);
    }
}

void KinomationPlayer::CreateAnimationSequenceById(SceneObject& object, int animId, bool autoPlay, int loops)
{
    // An id is listed once per object even if its sequence is created again, in which case the
    // entry in CreatedSequences is replaced.
    if (std::vector<int>& ids = CreatedIdsLists[object.Id()]; !Contains(ids, animId))
        ids.push_back(animId);
    const Sequence sequence = CreatedSequences[animId] = Sequence::Create(object);
    sequence.SetLoops(loops);
    if (!autoPlay)
        sequence.Pause();
}

Task<> KinomationPlayer::PlayAsync(int animId, float delay)
{
    return SequenceOf(animId).SetDelay(delay).Play().Wait();
}

void KinomationPlayer::Pause(int animId)
{
    SequenceOf(animId).Pause();
}

// Leaves the id in CreatedIdsLists. KillAllAnimationsFrom depends on that, as it walks the list
// while calling this; both kills that take an object remove the id themselves.
void KinomationPlayer::Kill(int animId)
{
    SequenceOf(animId).Kill();
    CreatedSequences.erase(animId);
}

void KinomationPlayer::PlayAllAnimFromObj(const SceneObject& object)
{
    for (const int animId : IdsOf(object))
        SequenceOf(animId).Play();
}

void KinomationPlayer::PauseAllAnimFromObj(const SceneObject& object)
{
    for (const int animId : IdsOf(object))
        Pause(animId);
}

void KinomationPlayer::KillAnimationSequenceById(int animId, const SceneObject& object)
{
    std::vector<int>* const ids = FindValue(CreatedIdsLists, object.Id());
    // std::erase returns how many elements it removed, so 0 means that the id isn't listed for
    // this object, and nothing is killed.
    if (!ids || std::erase(*ids, animId) == 0)
        return;
    Kill(animId);
    // An object with no ids left loses its entry, so the map's size stays a count of objects with
    // listed animations.
    if (ids->empty())
        CreatedIdsLists.erase(object.Id());
    KinomLogger::ProgressLog("Killing animation id {} on {} {}", animId, object.Name, Status());
}

void KinomationPlayer::KillAllAnimationsFrom(const SceneObject& object)
{
    for (const int animId : IdsOf(object))
        Kill(animId);
    // The list may go only after the loop, since IdsOf gives a view of the very vector that this
    // destroys.
    if (CreatedIdsLists.erase(object.Id()) > 0)
        KinomLogger::ProgressLog("Killing all remaining running animations from {} {}", object.Name, Status());
}

/// Counting the tweens takes a walk over all of them, which a silent log isn't worth.
std::string KinomationPlayer::Status() const
{
    if (!KinomLogger::ShouldShowLog)
        return {};
    return fmt::format(
        "- Currently running animations count: {} - Total Active Tweens {}", CreatedIdsLists.size(), GetTotalActiveTweens());
}

Sequence KinomationPlayer::SequenceOf(int animId) const
{
    const Sequence* const sequence = FindValue(CreatedSequences, animId);
    return sequence ? *sequence : Sequence();
}

// The span points into the map's own vector and is valid only until that list changes.
std::span<const int> KinomationPlayer::IdsOf(const SceneObject& object) const
{
    const std::vector<int>* const ids = FindValue(CreatedIdsLists, object.Id());
    return ids ? *ids : std::span<const int>();
}

// Both maps are emptied together, so no listed id outlasts the sequences.
void KinomationPlayer::Stop()
{
    CreatedSequences.clear();
    CreatedIdsLists.clear();
}

void KinomationPlayer::Count(Census& census)
{
    census["preset sequences"] = CreatedSequences.size();
    census["animated objects"] = CreatedIdsLists.size();
}

} // namespace Kwex::Tamber
