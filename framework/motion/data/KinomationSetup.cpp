/*
 * Describes the steps of a preset to the file reader and works out how long each one holds up the
 * next. A step comes in as a bare key, as an object with Play, or member by member. The first two
 * go through ReadKey, which loads the animation and hands it to Of, where the class of the loaded
 * asset picks the step's type. GetDuration later branches on that type, so a type that doesn't go
 * with the members filled in yields a wrong length or 0.
 */
#include "framework/motion/data/KinomationSetup.h"

#include "engine/animation/Animator.h"
#include "engine/assets/Assets.h"
#include "engine/canvas/Canvas.h"
#include "engine/effects/Particles.h"
#include "framework/design/layouts/DsLayoutChanger.h"
#include "framework/motion/data/Kinomation.h"

namespace Kwex::Tamber {

namespace {

// Loads the animation at once instead of leaving the reference to be resolved later, because Of
// has to look at the object's class. An unknown key is reported through the authored text, so the
// message points at the place in the file. Other errors of loading pass through unchanged.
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

// An enumerator added to the type has to be listed here too, and needs its own case in GetDuration
// if its steps take time.
void Describe(TypeBuilder<AnimationSetupType>& type)
{
    type.Name("Kwex.Tamber.Kelto.Kinom.Core.Data.AnimationSetupType");
    type.Value<AnimationSetupType::Kinomation>();
    type.Value<AnimationSetupType::SpecialMoveFromBorder>();
    type.Value<AnimationSetupType::OrbisAnimator>();
    type.Value<AnimationSetupType::OrbisParticles>();
    type.Value<AnimationSetupType::CanvasOrder>();
    type.Value<AnimationSetupType::OrbisEvent>();
    type.Value<AnimationSetupType::DsLayoutChanger>();
    type.Value<AnimationSetupType::KinomDynamicPosition>();
    type.Value<AnimationSetupType::KinomDynamicValue>();
}

void Describe(TypeBuilder<MoveFromBorderDirections>& type)
{
    type.Name("Kwex.Tamber.Kelto.Kinom.Core.Data.MoveFromBorderDirections");
    type.Value<MoveFromBorderDirections::FromUp>();
    type.Value<MoveFromBorderDirections::FromLeft>();
    type.Value<MoveFromBorderDirections::FromDown>();
    type.Value<MoveFromBorderDirections::FromRight>();
    type.Value<MoveFromBorderDirections::ToUp>();
    type.Value<MoveFromBorderDirections::ToLeft>();
    type.Value<MoveFromBorderDirections::ToDown>();
    type.Value<MoveFromBorderDirections::ToRight>();
}

void Describe(TypeBuilder<ImageChangeType>& type)
{
    type.Name("Kwex.Tamber.Kelto.Kinom.Core.Data.ImageChangeType");
    type.Value<ImageChangeType::Default>();
    type.Value<ImageChangeType::Scale>();
    type.Value<ImageChangeType::Fade>();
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
    // The short form handles a step that is nothing but a key, and Play handles a key inside an
    // object. Both end in ReadKey, so the two spellings give the same step.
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
    // The word Play is taken by the shorthand above, so the flag of the same name is written as
    // Emits.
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

// Assigns over the whole step, not just the animation and its type. Whatever was read into the
// step before is back at its default afterwards, so members written beside Play, such as Loops,
// have to be applied after this.
void KinomationSetup::ReadAnimation(const Authored& step)
{
    *this = ReadKey(step["Play"]);
}

// Expects a reference that can be resolved now, since the class is tested straight away. An
// animation of neither dynamic class keeps the default type, Kinomation.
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
    // The override comes before everything else, so even an SpDuration of 0 counts and lets the
    // next step start at once.
    if (UseSpDuration)
        return SpDuration;
    // Peek may give null, and a step without its animation then lasts 0 seconds.
    const KinomationBase* const animation = Kinomation.Peek();
    // The member AnimationSetupType hides the enum of the same name inside this class, which is
    // why the cases need Tamber:: in front.
    switch (AnimationSetupType) {
    case Tamber::AnimationSetupType::Kinomation:
    case Tamber::AnimationSetupType::KinomDynamicPosition:
    case Tamber::AnimationSetupType::KinomDynamicValue:
        // Loops is counted by the animation and the speed is applied to the total: 3 seconds at a
        // TimeScale of 2 hold up the next step for 1.5.
        return animation ? animation->GetTotalDuration(Loops) / KinomationAttrs.TimeScale : 0;
    case Tamber::AnimationSetupType::SpecialMoveFromBorder:
        return BorderAnimDuration;
    case Tamber::AnimationSetupType::OrbisAnimator:
    case Tamber::AnimationSetupType::OrbisParticles:
        // Nothing is asked of the animator or the particles, so their length is SpDuration even
        // where UseSpDuration is off.
        return SpDuration;
    // Canvas order, events and layout changes don't hold up the next step. A layout change that
    // should be waited for needs UseSpDuration.
    default:
        return 0;
    }
}

} // namespace Kwex::Tamber
