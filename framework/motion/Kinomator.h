#pragma once
#include "framework/motion/KinomatorBase.h"
#include "framework/motion/data/KinomationPresetSetup.h"

#include <span>

namespace Kwex::Tamber {

class ObjInfoAndComponents;
struct KinomStep;

/// Plays the steps of a preset one after another, on its object and those below.
///
///     {"_t": "Kinomator", "Set": "motion/Card.json", "Presets": {"Equip": "motion/moves/Jump.json"}}
///
/// What it moves has a rest pose: the values found when it starts or first plays. Relative values count from there, and
/// objects added later are not seen.
class Kinomator final : public KinomatorBase {
public:
    static void Describe(TypeBuilder<Kinomator>& type);
    Kinomator();
    ~Kinomator() override;

    /// Its own, else that of its set, else null.
    const KinomationPresetSetup* FindPresetSetup(KinomationPreset preset) const;

    float GetAnimDuration(KinomationPreset preset) const override;
    bool HasPreset(KinomationPreset preset) const override { return FindPresetSetup(preset); }
    void Play() override;
    void Pause() override;
    void SetDynamicAnimationPositionProperties(bool useAnchorPos, bool useLocalPos) override;
    Task<> SetupAnimationAsync(PlayRequest play) override;

    /// The records of its object and all below, depth first; collected on the first call.
    std::span<ObjInfoAndComponents> GetChildren();

    /// What is written for the first child moves the animator's own object.
    bool UseFirstChildAsMain = false;
    AssetRef<KinomationPresetSet> Set;
    KinomationPresetSetups Presets;

protected:
    void OnStarted() override;
    void OnRemoved() override;
    AnimationExtraAttr* TakeDynamicAnimation() override;

private:
    AnimationExtraAttr& OwnExtraAttr();
    KinomStep StepOf(const KinomationPresetSetup& presetSetup, const KinomationSetup& setup);
    void SetupAnimationInitialState(const KinomationPresetSetup& presetSetup);
    Task<> PlayAnimationByPresetAsync(const KinomationPresetSetup& presetSetup, float startDelay);
    Task<> PlaySequence(int animId, float delay);

    Ref<AnimationExtraAttr> DynamicAnimationExtraAttr;
    std::vector<ObjInfoAndComponents> ObjInfoAndComponentsList;
    Guid PlayingAnimationGuid;
    bool UseCustomValues = false;
    bool InitialStateSetOnce = false;
};

} // namespace Kwex::Tamber
