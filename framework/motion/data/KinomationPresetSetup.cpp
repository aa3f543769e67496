#include "framework/motion/data/KinomationPresetSetup.h"

#include "engine/assets/Assets.h"
#include "engine/base/Checked.h"
#include "engine/base/DataReader.h"
#include "framework/motion/data/Kinomation.h"

namespace Kwex::Tamber {

static KinomationPresetSetup ReadPresetKey(const Authored& key)
{
    KinomationPresetSetup preset;
    preset.KinomationSetupList = {ReadAs<KinomationSetup>(key)};
    return preset;
}

void KinomationPresetSetup::Describe(TypeBuilder<KinomationPresetSetup>& type)
{
    type.Name("Kwex.Tamber.Kelto.Kinom.KinomationPresetSetup");
    type.ShortForm(&ReadPresetKey);
    type.Shorthand(ObjectAnimationWords(), &KinomationPresetSetup::ReadTimelines);
    type.Member("Reset", &KinomationPresetSetup::ResetTransformOnInit);
    type.Member("Loop", &KinomationPresetSetup::Loop);
    type.Member("Steps", &KinomationPresetSetup::KinomationSetupList);
    type.Member("Targets", &KinomationPresetSetup::DynamicAnimationExtraAttr);
}

/// Timelines that nobody else needs are written in place, as the only step.
void KinomationPresetSetup::ReadTimelines(const Authored& preset)
{
    if (preset.Has("Steps"))
        preset["Steps"].Fail("either timelines or steps", "both");
    const auto animation = MakeRef<Kinomation>();
    animation->ReadTimelines(preset);
    KinomationSetupList = {KinomationSetup::Of(Ref<KinomationBase>(animation))};
}

float KinomationPresetSetup::GetDuration() const
{
    float seconds = 0;
    for (const KinomationSetup& step : KinomationSetupList)
        seconds += step.GetDuration();
    return seconds;
}

void KinomationPresetSet::Describe(TypeBuilder<KinomationPresetSet>& type)
{
    type.Name("Kwex.Tamber.Kelto.Kinom.KinomationPresetSet");
    type.Shorthand({"Base"}, &KinomationPresetSet::ReadBase);
    type.Member("Presets", &KinomationPresetSet::Presets);
}

/// Loaded at once, so that a circle of bases is refused.
void KinomationPresetSet::ReadBase(const Authored& set)
{
    Base = Assets::Current().Load<KinomationPresetSet>(set["Base"].Text());
}

const KinomationPresetSetup* KinomationPresetSet::Find(KinomationPreset preset) const
{
    const KinomationPresetSetup* const own = FindValue(Presets, preset);
    return own || !Base ? own : Base->Find(preset);
}

} // namespace Kwex::Tamber
