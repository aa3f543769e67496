#pragma once
#include "engine/animation/TweenState.h"
#include "engine/base/Guid.h"
#include "engine/base/Maths.h"
#include "framework/design/KeltoViewBase.h"
#include "framework/motion/KinomationPreset.h"

#include <map>

namespace Kwex::Tamber {

class AnimationExtraAttr;
class BagItem;

/// An animator that is played by preset: a `Kinomator` moves things, a `KinomatorSequencer` and a `KinomatorHolder` play other
/// animators. content/motion/README.md tells how they are written in files.
///
///     Card->PlayAnimation(KinomationPreset::Action);
///     Card->PlayAnimation(KinomationPreset::Outro, *this, [this] { Hide(); });
///     co_await Modal->PlayAndWait(KinomationPreset::Intro);
///
/// A new play stops the one before where it stands. That one still completes, within a frame and after the new one has
/// started: who hides things on completion asks `PlayingKinomationPreset` first. A looping preset only ends in this way,
/// or with its animator. Playing works on inactive objects too.
class KinomatorBase : public KeltoViewBase {
public:
    using Action = std::function<void()>;

    /// One play, as it is handed down from animator to animator.
    struct PlayRequest {
        KinomationPreset Preset = KinomationPreset::Intro;
        bool AutoPlay = true; ///< without it, things only take their start pose
        float StartDelay = 0;
        Guid PlayingAnimationGuid; ///< parts of the same play don't stop each other
        bool CallStartCallback = true;
    };

    static void Describe(TypeBuilder<KinomatorBase>& type);

    void PlayAnimation(KinomationPreset preset, float delay = 0);

    /// `onComplete` runs when the play has ended in whatever way, unless `caller` is destroyed by then, so it may capture
    /// the caller's `this`. It runs inside the call where there is nothing to play.
    void PlayAnimation(KinomationPreset preset, TweenOwner caller, Action onComplete, float delay = 0);

    /// The same as a task. It never fails: an error is logged, so that no screen waits for ever.
    Task<> PlayAndWait(KinomationPreset preset, float delay = 0);

    /// Keeps `IsPlaying`. Plays nothing on an inactive object, nor while playing with `WaitCompleteBeforePlaying`.
    Task<> PlayAnimationAsync(KinomationPreset preset, float delay = 0);

    /// In seconds, without start delay and looping.
    virtual float GetAnimDuration(KinomationPreset) const { return -1; }
    virtual bool HasPreset(KinomationPreset preset) const = 0;

    virtual void Play() { Paused = false; }
    virtual void Pause() { Paused = true; }

    // Where a move to a target goes, and what a counter counts. The callbacks end with the animator.

    virtual void SetDynamicAnimation(Vector3 toPos, Action onEachTargetReached = {});
    virtual void SetDynamicAnimation(
        ObjectRef<BagItem> fromBagItem, ObjectRef<BagItem> toBagItem, Action onEachTargetReached = {});
    virtual void SetDynamicAnimation(
        ObjectRef<SceneObject> fromTarget, ObjectRef<SceneObject> toTarget, Action onEachTargetReached = {});
    void SetDynamicAnimation(float fromFloatValue, float toFloatValue, std::function<void(float)> updatedFloatValue);
    void SetDynamicAnimation(int fromIntValue, int toIntValue, std::function<void(int)> updatedIntValue);

    /// Places are in the world unless one of these is set.
    virtual void SetDynamicAnimationPositionProperties(bool /*useAnchorPos*/, bool /*useLocalPos*/) {}

    // Actions for every play of a preset. With `increment` one joins those that are there, else it replaces them.

    void SetOnStartCallbackByPreset(KinomationPreset preset, Action action, bool increment);
    void SetOnCompleteCallbackByPreset(KinomationPreset preset, Action action, bool increment);
    void ClearCallbacks() { KinomCompleteByPresetCallbacks.clear(); }

    /// Also for the animators that this one drives.
    void SetInitialState(bool setupInitialStateOnAwake, KinomationPreset initialStateKinomationPreset, bool playOnStart);

    /// A play of its own, under a new identifier.
    virtual Task<> PlayAsync(KinomationPreset preset, float delay);
    /// A part of a play.
    virtual Task<> SetupAnimationAsync(PlayRequest play) = 0;

    /// On starting, things take the start pose of the initial preset: what has an `Intro` is hidden until that is played.
    bool SetupInitialStateOnAwake = true;
    bool PlayOnStart = false;
    KinomationPreset InitialStateKinomationPreset = KinomationPreset::Intro;
    bool InitialStateOverridenAlready = false;

    bool Paused = false;
    bool IsPlaying = false;
    bool WaitCompleteBeforePlaying = false;
    KinomationPreset PlayingKinomationPreset = KinomationPreset::Intro; ///< of the play that was started last

protected:
    virtual void PropagateInitialState() {}
    /// From now on it is this animator that starts the other.
    void HandInitialStateTo(KinomatorBase& driven) const;

    /// The record that the next targets go into; null where the animator keeps none.
    virtual AnimationExtraAttr* TakeDynamicAnimation() { return nullptr; }

    void CallbackOnStartByPreset(const PlayRequest& play);
    void CallbackOnCompleteByPreset(KinomationPreset preset);

private:
    struct KinomCompleteByPresetCallback {
        std::vector<Action> OnStart;
        std::vector<Action> OnComplete;
    };

    Task<> PlayThen(KinomationPreset preset, TweenOwner caller, Action onComplete, float delay);
    void CallbackOnStart();
    void PlayNow(KinomationPreset preset) { PlayAnimation(preset); }

    std::map<KinomationPreset, KinomCompleteByPresetCallback> KinomCompleteByPresetCallbacks;
};

} // namespace Kwex::Tamber
