#pragma once
#include "framework/motion/KinomationPreset.h"
#include "framework/motion/data/AnimationExtraAttr.h"
#include "framework/motion/data/KinomationSetup.h"

#include <map>

namespace Kwex::Tamber {

/// What an animator does for one preset. Files may write just the key of an animation.
struct KinomationPresetSetup {
    static void Describe(TypeBuilder<KinomationPresetSetup>& type);

    /// Of one pass.
    float GetDuration() const;

    bool ResetTransformOnInit = false; ///< what it animates goes back to its rest pose first
    bool Loop = false;                 ///< each step repeats for ever
    std::vector<KinomationSetup> KinomationSetupList;
    Ref<AnimationExtraAttr> DynamicAnimationExtraAttr; ///< until the animator is given targets

private:
    void ReadTimelines(const Authored& preset);
};

using KinomationPresetSetups = std::map<KinomationPreset, KinomationPresetSetup>;

/// Presets that many animators share: an asset such as "motion/Card.json".
class KinomationPresetSet final : public Shared {
public:
    static void Describe(TypeBuilder<KinomationPresetSet>& type);

    /// Null where neither it nor its base has the preset.
    const KinomationPresetSetup* Find(KinomationPreset preset) const;

    KinomationPresetSetups Presets;

private:
    void ReadBase(const Authored& set);

    Ref<KinomationPresetSet> Base;
};

} // namespace Kwex::Tamber
