#include "framework/motion/KinomationPreset.h"

#include "engine/base/Type.h"

namespace Kwex::Tamber {

void Describe(TypeBuilder<KinomationPreset>& type)
{
    type.Name("Kwex.Tamber.Kelto.Kinom.KinomationPreset");
    type.Value("Intro", KinomationPreset::Intro);
    type.Value("Action", KinomationPreset::Action);
    type.Value("ActionNegative", KinomationPreset::ActionNegative);
    type.Value("ActionPositive", KinomationPreset::ActionPositive);
    type.Value("Idle", KinomationPreset::Idle);
    type.Value("IdlePositive", KinomationPreset::IdlePositive);
    type.Value("IdleNegative", KinomationPreset::IdleNegative);
    type.Value("Outro", KinomationPreset::Outro);
    type.Value("OutroPositive", KinomationPreset::OutroPositive);
    type.Value("OutroNegative", KinomationPreset::OutroNegative);
    type.Value("IntroPositive", KinomationPreset::IntroPositive);
    type.Value("IntroNegative", KinomationPreset::IntroNegative);
    type.Value("Collect", KinomationPreset::Collect);
    type.Value("Equip", KinomationPreset::Equip);
    type.Value("Attention", KinomationPreset::Attention);
    type.Value("GoToTarget", KinomationPreset::GoToTarget);
    type.Value("Loading", KinomationPreset::Loading);
    type.Value("Waiting", KinomationPreset::Waiting);
}

} // namespace Kwex::Tamber
