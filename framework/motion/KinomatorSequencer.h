#pragma once
#include "framework/motion/KinomatorBase.h"

#include <optional>
#include <span>

namespace Kwex::Tamber {

/// Answers a preset by playing other animators, each after a delay of its own, and completes when all have. Those that are
/// inactive are passed over. Run-time targets serve its next play only.
///
///     {"_t": "KinomatorSequencer", "Sequences": {
///       "Intro": [{"Animator": "Dim"}, {"Animator": "Panel", "Delay": 0.04}, {"Animator": "Coin", "Preset": "Action"}]}}
///
/// Asked for a preset that it lacks, it waits for its last play instead.
class KinomatorSequencer final : public KinomatorBase {
public:
    struct KinomatorSetup {
        static void Describe(TypeBuilder<KinomatorSetup>& type);

        ObjectRef<KinomatorBase> Animator;
        std::optional<KinomationPreset> Preset; ///< that of the sequence unless set
        float StartDelay = 0;
    };

    static void Describe(TypeBuilder<KinomatorSequencer>& type);
    KinomatorSequencer();
    ~KinomatorSequencer() override;

    float GetAnimDuration(KinomationPreset preset) const override;
    bool HasPreset(KinomationPreset preset) const override { return Sequences.contains(preset); }
    void Play() override;
    void Pause() override;
    Task<> PlayAsync(KinomationPreset preset, float delay) override;
    Task<> SetupAnimationAsync(PlayRequest play) override;

    std::map<KinomationPreset, std::vector<KinomatorSetup>> Sequences;

protected:
    void OnMembersChanged() override;
    void OnCreated() override;
    void OnStarted() override;
    void PropagateInitialState() override;
    AnimationExtraAttr* TakeDynamicAnimation() override;

private:
    std::span<const KinomatorSetup> StepsOf(KinomationPreset preset) const;
    void PlaySequence(const PlayRequest& play);
    void HandTargetsTo(KinomatorBase& animator) const;
    Task<> Finish(KinomationPreset preset);

    bool HasDynamicAnimation = false;
    Ref<AnimationExtraAttr> DynamicAnimationExtraAttr;

    // Those of the last sequence that was started.
    std::vector<Task<>> PlayingTasksList;
    std::vector<ObjectRef<KinomatorBase>> KinomatorsList;
};

} // namespace Kwex::Tamber
