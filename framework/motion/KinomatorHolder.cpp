/*
 * Passes one play request on to a list of animators, each with a longer start delay, and waits
 * until all their tasks have ended. The list comes from the file or, with AutoFindOnPlay, from the
 * direct children; FindAnimators collects these once, before the first play or the first target.
 * The offset index and the count of inactive animators carry over between plays, so
 * PrepareAnimation has to come before a play that should start from zero.
 */
#include "framework/motion/KinomatorHolder.h"

#include "engine/base/Checked.h"
#include "engine/objects/SceneObject.h"
#include "engine/tasks/Tasks.h"

namespace Kwex::Tamber {

static bool IsActive(const ObjectRef<KinomatorBase>& animator)
{
    // An empty reference counts as inactive, so callers may use the animator once this is true.
    return animator && animator->Owner().IsActive();
}

void KinomatorHolder::Describe(TypeBuilder<KinomatorHolder>& type)
{
    type.Name("Kwex.Tamber.Kelto.Kinom.KinomatorHolder");
    type.Base<KinomatorBase>();
    type.Member("OffsetDelay", &KinomatorHolder::OffsetDelay);
    type.Member("OffsetLimit", &KinomatorHolder::OffsetLimit);
    type.Member("AutoFindOnPlay", &KinomatorHolder::AutoFindOnPlay);
    type.Member("KinomatorList", &KinomatorHolder::KinomatorList);
}
LIST_TYPE(KinomatorHolder);

void KinomatorHolder::OnCreated()
{
    // If another animator has set the initial state, SetInitialState has already passed it down.
    if (!InitialStateOverridenAlready)
        PropagateInitialState();
}

void KinomatorHolder::OnStarted()
{
    if (PlayOnStart)
        PlayAnimation(InitialStateKinomationPreset);
}

void KinomatorHolder::PropagateInitialState()
{
    for (const ObjectRef<KinomatorBase>& animator : KinomatorList)
        if (animator)
            HandInitialStateTo(*animator);
}

void KinomatorHolder::PrepareAnimation(Action onComplete)
{
    OnComplete = std::move(onComplete);
    OffsetDelayIndex = 0;
    OnCompleteCount = 0;
}

void KinomatorHolder::FindAnimators()
{
    // The flag is only raised while AutoFindOnPlay is on, so the search still happens if that is
    // switched on later. Children added after the search are not picked up.
    if (!AutoFindOnPlay || std::exchange(ChildrenFound, true))
        return;
    // Found children replace whatever the file listed.
    KinomatorList.clear();
    for (const Ref<SceneObject>& child : Owner().ChildrenInPlace())
        if (const auto animator = child->Find<KinomatorBase>()) {
            // The holder starts it from now on. Its initial preset and start pose setting stay its
            // own, unlike with HandInitialStateTo.
            animator->PlayOnStart = false;
            KinomatorList.push_back(animator);
        }
}

Task<> KinomatorHolder::SetupAnimationAsync(PlayRequest play)
{
    CallbackOnStartByPreset(play);
    FindAnimators();
    if (KinomatorList.empty())
        co_return;
    std::vector<Task<>> parts;
    // Walks a copy, as OnComplete can run inside the loop and may change the list.
    for (const ObjectRef<KinomatorBase>& animator : std::vector(KinomatorList)) {
        if (!IsActive(animator)) {
            CheckOnComplete();
            continue;
        }
        // The copy keeps the play's identifier, so the parts don't stop each other.
        PlayRequest part = play;
        // An inactive animator uses up no offset: with a delay of 0.04 and the second of three
        // inactive, the first gets 0 and the third 0.04.
        part.StartDelay += OffsetAt(OffsetDelayIndex++);
        parts.push_back(animator->SetupAnimationAsync(part));
    }
    co_await WhenAll(std::move(parts));
    CallbackOnCompleteByPreset(play.Preset);
}

void KinomatorHolder::CheckOnComplete()
{
    if (++OnCompleteCount >= std::ssize(KinomatorList) && OnComplete) {
        const Action onComplete = OnComplete; // it may prepare the next play
        onComplete();
    }
}

float KinomatorHolder::OffsetAt(int index) const
{
    // With a delay of 0.04 and a limit of 0.28, index 3 gives 0.12, while index 10 gives 0.4 and
    // is cut to 0.28. Without a limit the offset is compared with itself and stays.
    const float offset = OffsetDelay * static_cast<float>(index);
    return std::min(offset, OffsetLimit.value_or(offset));
}

float KinomatorHolder::GetAnimDuration(KinomationPreset preset) const
{
    float longest = 0;
    int playing = 0;
    // Offsets are counted from zero here, as after PrepareAnimation, and a duration of 0 takes
    // none. Durations of 0.3, 0 and 0.5 with a delay of 0.04 give 0.5 + 0.04 = 0.54.
    for (const ObjectRef<KinomatorBase>& animator : KinomatorList)
        if (const float seconds = animator ? animator->GetAnimDuration(preset) : 0; seconds != 0)
            longest = std::max(longest, seconds + OffsetAt(playing++));
    return longest;
}

/// What it will only find when it plays is taken on trust.
bool KinomatorHolder::HasPreset(KinomationPreset preset) const
{
    const auto hasIt = [preset](const ObjectRef<KinomatorBase>& animator) { return animator && animator->HasPreset(preset); };
    return (AutoFindOnPlay && !ChildrenFound) || FindFirst(KinomatorList, hasIt);
}

void KinomatorHolder::SetDynamicAnimation(Vector3 toPos, Action onEachTargetReached)
{
    HandTarget(onEachTargetReached, [&](KinomatorBase& animator) { animator.SetDynamicAnimation(toPos, onEachTargetReached); });
}

void KinomatorHolder::SetDynamicAnimation(
    ObjectRef<BagItem> fromBagItem, ObjectRef<BagItem> toBagItem, Action onEachTargetReached)
{
    HandTarget(onEachTargetReached,
        [&](KinomatorBase& animator) { animator.SetDynamicAnimation(fromBagItem, toBagItem, onEachTargetReached); });
}

void KinomatorHolder::SetDynamicAnimation(
    ObjectRef<SceneObject> fromTarget, ObjectRef<SceneObject> toTarget, Action onEachTargetReached)
{
    HandTarget(onEachTargetReached,
        [&](KinomatorBase& animator) { animator.SetDynamicAnimation(fromTarget, toTarget, onEachTargetReached); });
}

void KinomatorHolder::HandTarget(const Action& onEachTargetReached, const std::function<void(KinomatorBase&)>& hand)
{
    // Without this, targets set before the first play would find no children to go to.
    FindAnimators();
    for (const ObjectRef<KinomatorBase>& animator : std::vector(KinomatorList)) {
        if (IsActive(animator))
            hand(*animator);
        else if (onEachTargetReached)
            onEachTargetReached();
    }
}

void KinomatorHolder::Play()
{
    for (const ObjectRef<KinomatorBase>& animator : KinomatorList)
        if (animator)
            animator->Play();
}

void KinomatorHolder::Pause()
{
    for (const ObjectRef<KinomatorBase>& animator : KinomatorList)
        if (animator)
            animator->Pause();
}

} // namespace Kwex::Tamber
