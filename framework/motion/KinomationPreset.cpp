/*
 * Describes the KinomationPreset enum to the type system, by a name for the type and an entry for
 * each of its values.
 */
#include "framework/motion/KinomationPreset.h"

#include "engine/base/Type.h"

namespace Kwex::Tamber {

void Describe(TypeBuilder<KinomationPreset>& type)
{
    // Given as text, so renaming the enum in C++ doesn't change it.
    type.Name("Kwex.Tamber.Kelto.Kinom.KinomationPreset");
    // Enumerators are template arguments, so removing one from the enum breaks the build here,
    // while a new one has to be added by hand.
    type.Value<KinomationPreset::Intro>();
    type.Value<KinomationPreset::Action>();
    type.Value<KinomationPreset::ActionNegative>();
    type.Value<KinomationPreset::ActionPositive>();
    type.Value<KinomationPreset::Idle>();
    type.Value<KinomationPreset::IdlePositive>();
    type.Value<KinomationPreset::IdleNegative>();
    type.Value<KinomationPreset::Outro>();
    type.Value<KinomationPreset::OutroPositive>();
    type.Value<KinomationPreset::OutroNegative>();
    type.Value<KinomationPreset::IntroPositive>();
    type.Value<KinomationPreset::IntroNegative>();
    type.Value<KinomationPreset::Collect>();
    type.Value<KinomationPreset::Equip>();
    type.Value<KinomationPreset::Attention>();
    type.Value<KinomationPreset::GoToTarget>();
    type.Value<KinomationPreset::Loading>();
    type.Value<KinomationPreset::Waiting>();
}

} // namespace Kwex::Tamber
