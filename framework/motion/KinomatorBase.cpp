/*
 * Brings the calls that play a preset down to one request for SetupAnimationAsync, which each kind
 * of animator answers in its own way. PlayAnimation goes through PlayAndWait, where errors end, to
 * PlayAsync, which gives the play its identifier. The holder and the sequencer call
 * CallbackOnStartByPreset as they begin and CallbackOnCompleteByPreset once their parts have
 * ended, and these run the actions registered for the preset. Run-time targets are written into
 * the record that TakeDynamicAnimation hands out.
 */
#include "framework/motion/KinomatorBase.h"

#include "engine/animation/Sequence.h"
#include "engine/base/Checked.h"
#include "engine/base/Console.h"
#include "framework/motion/data/AnimationExtraAttr.h"

namespace Kwex::Tamber {

namespace {

// An empty action without increment just empties the list, which takes back what was registered.
// No empty function ever gets in, so RunAll needn't test for one.
void Register(std::vector<KinomatorBase::Action>& actions, KinomatorBase::Action action, bool increment)
{
    if (!increment)
        actions.clear();
    if (action)
        actions.push_back(std::move(action));
}

/// Takes a copy, as an action may register others.
void RunAll(std::vector<KinomatorBase::Action> actions)
{
    for (const KinomatorBase::Action& action : actions)
        Guard(action);
}

} // namespace

void KinomatorBase::Describe(TypeBuilder<KinomatorBase>& type)
{
    type.Name("Kwex.Tamber.Kelto.Kinom.KinomatorBase");
    type.Base<KeltoViewBase>();
    type.Member("SetupInitialStateOnAwake", &KinomatorBase::SetupInitialStateOnAwake);
    type.Member("PlayOnStart", &KinomatorBase::PlayOnStart);
    type.Member("InitialPreset", &KinomatorBase::InitialStateKinomationPreset);
    type.Method("PlayAnimation", &KinomatorBase::PlayNow);
}

void KinomatorBase::PlayAnimation(KinomationPreset preset, float delay)
{
    PlayAndWait(preset, delay).Forget();
}

void KinomatorBase::PlayAnimation(KinomationPreset preset, TweenOwner caller, Action onComplete, float delay)
{
    PlayThen(preset, caller, std::move(onComplete), delay).Forget();
}

// Takes its arguments by value, as the coroutine goes on after the call that passed them has
// returned.
Task<> KinomatorBase::PlayThen(KinomationPreset preset, TweenOwner caller, Action onComplete, float delay)
{
    co_await PlayAndWait(preset, delay);
    // The caller may have been destroyed during the play, so it is asked only now. As PlayAndWait
    // lets no error through, this is reached after a failed play too.
    if (onComplete && !caller.IsGone())
        onComplete();
}

Task<> KinomatorBase::PlayAndWait(KinomationPreset preset, float delay)
{
    try {
        // The call itself stands inside the try, not just the wait: an override that is no
        // coroutine, like the sequencer's, can throw before it returns a task.
        co_await PlayAsync(preset, delay);
    } catch (...) {
        Console::Report(std::current_exception());
    }
}

Task<> KinomatorBase::PlayAnimationAsync(KinomationPreset preset, float delay)
{
    // A refused play returns at once; whoever awaits it doesn't wait for the one that is running.
    if ((WaitCompleteBeforePlaying && IsPlaying) || !Owner().IsActive())
        co_return;
    IsPlaying = true;
    co_await PlayAndWait(preset, delay);
    // Reached after an error too, else WaitCompleteBeforePlaying would refuse every later play.
    IsPlaying = false;
}

Task<> KinomatorBase::PlayAsync(KinomationPreset preset, float delay)
{
    return SetupAnimationAsync({.Preset = preset, .StartDelay = delay, .PlayingAnimationGuid = Guid::New()});
}

void KinomatorBase::SetDynamicAnimation(Vector3 toPos, Action onEachTargetReached)
{
    // Null means that the animator keeps no record; target and callback are then dropped silently.
    if (AnimationExtraAttr* const targets = TakeDynamicAnimation()) {
        targets->StartMove(MoveToType::Pos, std::move(onEachTargetReached));
        targets->ToPos = toPos;
    }
}

void KinomatorBase::SetDynamicAnimation(ObjectRef<BagItem> fromBagItem, ObjectRef<BagItem> toBagItem, Action onEachTargetReached)
{
    if (AnimationExtraAttr* const targets = TakeDynamicAnimation()) {
        targets->StartMove(MoveToType::Bag, std::move(onEachTargetReached));
        targets->FromBagItem = fromBagItem;
        targets->ToBagItem = toBagItem;
    }
}

void KinomatorBase::SetDynamicAnimation(
    ObjectRef<SceneObject> fromTarget, ObjectRef<SceneObject> toTarget, Action onEachTargetReached)
{
    if (AnimationExtraAttr* const targets = TakeDynamicAnimation()) {
        targets->StartMove(MoveToType::EngineObject, std::move(onEachTargetReached));
        targets->FromTarget = fromTarget;
        targets->ToTarget = toTarget;
    }
}

void KinomatorBase::SetDynamicAnimation(float fromFloatValue, float toFloatValue, std::function<void(float)> updatedFloatValue)
{
    if (AnimationExtraAttr* const targets = TakeDynamicAnimation()) {
        targets->FromValue = fromFloatValue;
        targets->ToValue = toFloatValue;
        targets->UpdatedFloatValue = std::move(updatedFloatValue);
    }
}

void KinomatorBase::SetDynamicAnimation(int fromIntValue, int toIntValue, std::function<void(int)> updatedIntValue)
{
    if (AnimationExtraAttr* const targets = TakeDynamicAnimation()) {
        // Both counters share float fields, which hold whole numbers exactly up to 16,777,216
        // either way.
        targets->FromValue = static_cast<float>(fromIntValue);
        targets->ToValue = static_cast<float>(toIntValue);
        targets->UpdatedIntValue = std::move(updatedIntValue);
    }
}

void KinomatorBase::SetOnStartCallbackByPreset(KinomationPreset preset, Action action, bool increment)
{
    Register(KinomCompleteByPresetCallbacks[preset].OnStart, std::move(action), increment);
}

void KinomatorBase::SetOnCompleteCallbackByPreset(KinomationPreset preset, Action action, bool increment)
{
    Register(KinomCompleteByPresetCallbacks[preset].OnComplete, std::move(action), increment);
}

void KinomatorBase::CallbackOnStartByPreset(const PlayRequest& play)
{
    if (!play.CallStartCallback)
        return;
    // Noted at once, not after the delay, so that the completion of a play just replaced already
    // sees the new preset.
    PlayingKinomationPreset = play.Preset;
    // A timed call of the component would be refused on an inactive object, where plays run too.
    if (KinomCompleteByPresetCallbacks.contains(play.Preset))
        Sequence::Create(*this).InsertCallback(play.StartDelay, [this] { CallbackOnStart(); });
}

void KinomatorBase::CallbackOnStart()
{
    // Looked up when the delay is over, as ClearCallbacks may have emptied the map meanwhile.
    if (const auto* const callbacks = FindValue(KinomCompleteByPresetCallbacks, PlayingKinomationPreset))
        RunAll(callbacks->OnStart);
}

void KinomatorBase::CallbackOnCompleteByPreset(KinomationPreset preset)
{
    // Goes by the argument, since PlayingKinomationPreset may already name a newer play.
    if (const auto* const callbacks = FindValue(KinomCompleteByPresetCallbacks, preset))
        RunAll(callbacks->OnComplete);
}

void KinomatorBase::SetInitialState(
    bool setupInitialStateOnAwake, KinomationPreset initialStateKinomationPreset, bool playOnStart)
{
    SetupInitialStateOnAwake = setupInitialStateOnAwake;
    InitialStateKinomationPreset = initialStateKinomationPreset;
    PlayOnStart = playOnStart;
    InitialStateOverridenAlready = true;
    // Comes last, because HandInitialStateTo reads the members set above.
    PropagateInitialState();
}

void KinomatorBase::HandInitialStateTo(KinomatorBase& driven) const
{
    // PlayOnStart is handed on as false, or the driven animator would play once by itself and once
    // more through this one.
    driven.SetInitialState(SetupInitialStateOnAwake, InitialStateKinomationPreset, false);
}

} // namespace Kwex::Tamber
