#pragma once
#include "framework/motion/KinomatorBase.h"

#include <optional>

namespace Kwex::Tamber {

/// Plays one preset on many animators, each a little later than the one before, and completes when all have.
///
///     {"_t": "KinomatorHolder", "AutoFindOnPlay": true, "OffsetDelay": 0.04, "OffsetLimit": 0.28}
///
/// The offsets go on growing from play to play, until PrepareAnimation.
class KinomatorHolder final : public KinomatorBase {
public:
    using KinomatorBase::SetDynamicAnimation;

    static void Describe(TypeBuilder<KinomatorHolder>& type);

    /// Starts the offsets anew. `onComplete` runs once as many animators were found inactive as the list holds.
    void PrepareAnimation(Action onComplete = {});

    float GetAnimDuration(KinomationPreset preset) const override;
    bool HasPreset(KinomationPreset preset) const override;
    void Play() override;
    void Pause() override;
    Task<> SetupAnimationAsync(PlayRequest play) override;

    /// An inactive animator counts as arrived at once.
    void SetDynamicAnimation(Vector3 toPos, Action onEachTargetReached = {}) override;
    void SetDynamicAnimation(
        ObjectRef<BagItem> fromBagItem, ObjectRef<BagItem> toBagItem, Action onEachTargetReached = {}) override;
    void SetDynamicAnimation(
        ObjectRef<SceneObject> fromTarget, ObjectRef<SceneObject> toTarget, Action onEachTargetReached = {}) override;

    float OffsetDelay = 0;
    std::optional<float> OffsetLimit; ///< no offset is longer, so that the end of a long list isn't waited for
    bool AutoFindOnPlay = false;      ///< the list is that of the direct children's animators, when it is first needed
    std::vector<ObjectRef<KinomatorBase>> KinomatorList;

protected:
    void OnCreated() override;
    void OnStarted() override;
    void PropagateInitialState() override;

private:
    void FindAnimators();
    void CheckOnComplete();
    float OffsetAt(int index) const;
    void HandTarget(const Action& onEachTargetReached, const std::function<void(KinomatorBase&)>& hand);

    Action OnComplete;
    int OnCompleteCount = 0;
    int OffsetDelayIndex = 0;
    bool ChildrenFound = false;
};

} // namespace Kwex::Tamber
