#include "framework/motion/data/KinomationSetup.h"

#include "engine/animation/Animator.h"
#include "engine/assets/Assets.h"
#include "engine/canvas/Canvas.h"
#include "engine/effects/Particles.h"
#include "framework/design/layouts/DsLayoutChanger.h"
#include "framework/motion/data/Kinomation.h"

namespace Kwex::Tamber {

namespace {

KinomationSetup ReadKey(const Authored& key)
{
    AssetRef<KinomationBase> animation(key.Text());
    try {
        animation.Loaded = Assets::Current().Load<KinomationBase>(key.Text());
    } catch (const UnknownAssetError&) {
        key.Fail("the key of an animation");
    }
    return KinomationSetup::Of(animation);
}

} // namespace

void Describe(TypeBuilder<AnimationSetupType>& type)
{
    type.Name("Kwex.Tamber.Kelto.Kinom.Core.Data.AnimationSetupType");
    type.Value("Kinomation", AnimationSetupType::Kinomation);
    type.Value("SpecialMoveFromBorder", AnimationSetupType::SpecialMoveFromBorder);
    type.Value("OrbisAnimator", AnimationSetupType::OrbisAnimator);
    type.Value("OrbisParticles", AnimationSetupType::OrbisParticles);
    type.Value("CanvasOrder", AnimationSetupType::CanvasOrder);
    type.Value("OrbisEvent", AnimationSetupType::OrbisEvent);
    type.Value("DsLayoutChanger", AnimationSetupType::DsLayoutChanger);
    type.Value("KinomDynamicPosition", AnimationSetupType::KinomDynamicPosition);
    type.Value("KinomDynamicValue", AnimationSetupType::KinomDynamicValue);
}

void Describe(TypeBuilder<MoveFromBorderDirections>& type)
{
    type.Name("Kwex.Tamber.Kelto.Kinom.Core.Data.MoveFromBorderDirections");
    type.Value("FromUp", MoveFromBorderDirections::FromUp);
    type.Value("FromLeft", MoveFromBorderDirections::FromLeft);
    type.Value("FromDown", MoveFromBorderDirections::FromDown);
    type.Value("FromRight", MoveFromBorderDirections::FromRight);
    type.Value("ToUp", MoveFromBorderDirections::ToUp);
    type.Value("ToLeft", MoveFromBorderDirections::ToLeft);
    type.Value("ToDown", MoveFromBorderDirections::ToDown);
    type.Value("ToRight", MoveFromBorderDirections::ToRight);
}

void Describe(TypeBuilder<ImageChangeType>& type)
{
    type.Name("Kwex.Tamber.Kelto.Kinom.Core.Data.ImageChangeType");
    type.Value("Default", ImageChangeType::Default);
    type.Value("Scale", ImageChangeType::Scale);
    type.Value("Fade", ImageChangeType::Fade);
}

void KinomationAttrs::Describe(TypeBuilder<KinomationAttrs>& type)
{
    type.Name("Kwex.Tamber.Kelto.Kinom.Core.Data.KinomationAttrs");
    type.Member("TimeScale", &KinomationAttrs::TimeScale);
    type.Member("TransformScale", &KinomationAttrs::TransformScale);
    type.Member("IgnorePosition", &KinomationAttrs::IgnorePosition);
    type.Member("IgnoreRotation", &KinomationAttrs::IgnoreRotation);
    type.Member("IgnoreScale", &KinomationAttrs::IgnoreScale);
    type.Member("ShowTransformScale", &KinomationAttrs::ShowTransformScale);
}

void KinomationSetup::Describe(TypeBuilder<KinomationSetup>& type)
{
    type.Name("Kwex.Tamber.Kelto.Kinom.Core.Data.KinomationSetup");
    type.ShortForm(&ReadKey);
    type.Shorthand({"Play"}, &KinomationSetup::ReadAnimation);
    type.Member("Type", &KinomationSetup::AnimationSetupType);
    type.Member("Kinomation", &KinomationSetup::Kinomation);
    type.Member("Loops", &KinomationSetup::Loops);
    type.Member("Attrs", &KinomationSetup::KinomationAttrs);
    type.Member("Direction", &KinomationSetup::MoveFromBorderDirections);
    type.Member("BorderAnimOffset", &KinomationSetup::BorderAnimOffset);
    type.Member("BorderAnimDuration", &KinomationSetup::BorderAnimDuration);
    type.Member("Animator", &KinomationSetup::Animator);
    type.Member("Trigger", &KinomationSetup::Trigger);
    type.Member("Particles", &KinomationSetup::ParticleSystem);
    type.Member("Emits", &KinomationSetup::Play);
    type.Member("Canvas", &KinomationSetup::Canvas);
    type.Member("SortingOrder", &KinomationSetup::SortingOrder);
    type.Member("OverrideSorting", &KinomationSetup::OverrideSorting);
    type.Member("Calls", &KinomationSetup::OrbisEvent);
    type.Member("DsLayoutChanger", &KinomationSetup::DsLayoutChanger);
    type.Member("LayoutIndex", &KinomationSetup::LayoutIndex);
    type.Member("Ease", &KinomationSetup::EaseType);
    type.Member("Delay", &KinomationSetup::Delay);
    type.Member("ImageChangeType", &KinomationSetup::ImageChangeType);
    type.Member("ForceSetInitialState", &KinomationSetup::ForceSetInitialState);
    type.Member("UseSpDuration", &KinomationSetup::UseSpDuration);
    type.Member("SpDuration", &KinomationSetup::SpDuration);
    type.Member("SelectedKinomationIndex", &KinomationSetup::SelectedKinomationIndex);
    type.Member("SelectedKinomationId", &KinomationSetup::SelectedKinomationId);
}

void KinomationSetup::ReadAnimation(const Authored& step)
{
    *this = ReadKey(step["Play"]);
}

KinomationSetup KinomationSetup::Of(const AssetRef<KinomationBase>& animation)
{
    KinomationSetup step;
    step.Kinomation = animation;
    if (animation.Get().As<DynamicPositionKinomation>())
        step.AnimationSetupType = Tamber::AnimationSetupType::KinomDynamicPosition;
    else if (animation.Get().As<DynamicValueKinomation>())
        step.AnimationSetupType = Tamber::AnimationSetupType::KinomDynamicValue;
    return step;
}

float KinomationSetup::GetDuration() const
{
    if (UseSpDuration)
        return SpDuration;
    const KinomationBase* const animation = Kinomation.Peek();
    switch (AnimationSetupType) {
    case Tamber::AnimationSetupType::Kinomation:
    case Tamber::AnimationSetupType::KinomDynamicPosition:
    case Tamber::AnimationSetupType::KinomDynamicValue:
        return animation ? animation->GetTotalDuration(Loops) / KinomationAttrs.TimeScale : 0;
    case Tamber::AnimationSetupType::SpecialMoveFromBorder:
        return BorderAnimDuration;
    case Tamber::AnimationSetupType::OrbisAnimator:
    case Tamber::AnimationSetupType::OrbisParticles:
        return SpDuration;
    default:
        return 0;
    }
}

} // namespace Kwex::Tamber
