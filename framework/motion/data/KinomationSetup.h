#pragma once
#include "engine/animation/Ease.h"
#include "engine/assets/AssetRef.h"
#include "engine/objects/Listener.h"
#include "framework/Tamber.h"

namespace Orbis {
class Animator;
class Canvas;
class Particles;
} // namespace Orbis

namespace Kwex::Tamber {

class DsLayoutChanger;
class KinomationBase;

using EaseType = Ease;

enum class AnimationSetupType {
    Kinomation = 0,
    SpecialMoveFromBorder = 10,
    OrbisAnimator = 20,
    OrbisParticles = 21,
    CanvasOrder = 22,
    OrbisEvent = 23,
    DsLayoutChanger = 24,
    KinomDynamicPosition = 30,
    KinomDynamicValue = 31,
};
void Describe(TypeBuilder<AnimationSetupType>& type);

enum class MoveFromBorderDirections { FromUp = 0, FromLeft, FromDown, FromRight, ToUp = 10, ToLeft, ToDown, ToRight };
void Describe(TypeBuilder<MoveFromBorderDirections>& type);

/// How a change of layout swaps a picture: at once, or while it is shrunk or faded to nothing.
enum class ImageChangeType { Default, Scale, Fade };
void Describe(TypeBuilder<ImageChangeType>& type);

/// Lets a step play a shared animation in its own way.
struct KinomationAttrs {
    static void Describe(TypeBuilder<KinomationAttrs>& type);

    float TimeScale = 1;      ///< 2 is twice as fast
    float TransformScale = 1; ///< multiplies relative positions, angles and scales
    bool IgnorePosition = false;
    bool IgnoreRotation = false;
    bool IgnoreScale = false;
    bool ShowTransformScale = false; ///< how an author's tool shows the step
};

/// One step of a preset. Its type says which members count. Files may write just the key of an animation.
struct KinomationSetup {
    static void Describe(TypeBuilder<KinomationSetup>& type);

    /// Plays the animation, with the type that goes with its class.
    static KinomationSetup Of(const AssetRef<KinomationBase>& animation);

    /// Seconds until the next step starts.
    float GetDuration() const;

    Tamber::AnimationSetupType AnimationSetupType = Tamber::AnimationSetupType::Kinomation;

    AssetRef<KinomationBase> Kinomation;
    int Loops = 1; ///< of each of its tweens
    Tamber::KinomationAttrs KinomationAttrs;

    Tamber::MoveFromBorderDirections MoveFromBorderDirections = Tamber::MoveFromBorderDirections::FromUp;
    float BorderAnimOffset = 0;
    float BorderAnimDuration = 0;

    ObjectRef<Orbis::Animator> Animator;
    std::string Trigger;

    ObjectRef<Particles> ParticleSystem;
    bool Play = true;

    ObjectRef<Orbis::Canvas> Canvas;
    int SortingOrder = 0;
    bool OverrideSorting = false;

    std::vector<Listener> OrbisEvent;

    ObjectRef<Tamber::DsLayoutChanger> DsLayoutChanger;
    int LayoutIndex = 0;
    Tamber::EaseType EaseType = Ease::Linear;
    float Delay = 0; ///< from one object of the layout to the next
    Tamber::ImageChangeType ImageChangeType = Tamber::ImageChangeType::Default;
    bool ForceSetInitialState = false; ///< things first jump to the layout that they leave

    bool UseSpDuration = false; ///< `SpDuration` is the step's length, whatever its type
    float SpDuration = 0;

    // An author's tool notes here what it picked from its list. Only `Kinomation` is played.
    int SelectedKinomationIndex = 0;
    std::string SelectedKinomationId;

private:
    void ReadAnimation(const Authored& step);
};

} // namespace Kwex::Tamber
