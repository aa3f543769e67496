#include "framework/motion/core/PlayerConverters.h"

#include "engine/animation/Animator.h"
#include "engine/base/Checked.h"
#include "engine/base/Random.h"
#include "engine/base/Rounding.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/Rectangle.h"
#include "engine/effects/Particles.h"
#include "framework/motion/core/KinomLogger.h"
#include "framework/motion/core/KinomationConverter.h"
#include "framework/motion/core/KinomationToTween.h"

namespace Kwex::Tamber {

namespace {

/// Null where the step has none.
template <class T>
const T* AnimationOf(const KinomStep& step)
{
    const KinomationBase* const animation = step.Setup.Kinomation.Peek();
    if (!animation)
        KinomLogger::Warning("{{KinomationPlayer}} : No Kinomation on {}", step.Objects.front().ObjName);
    else if (!dynamic_cast<const T*>(animation))
        throw ArgumentError(fmt::format("A step of the type {} on {} needs a {}.", NameOf(step.Setup.AnimationSetupType),
            step.Objects.front().ObjName, TypeOf<T>().ShortName()));
    return static_cast<const T*>(animation);
}

std::optional<AnimAttr> GetAnimAttr(const ObjectAnimationData& data, const KinomStep& step, int loops)
{
    if (ObjInfoAndComponents* const object = step.FindObject(data))
        return AnimAttr{loops, step.Setup.KinomationAttrs, data, *object};
    if (data.ObjectType == ObjectType::CustomName)
        KinomLogger::Warning("No obj name: '{}'", data.ObjectName);
    else
        KinomLogger::Warning("No obj type: '{}'", NameOf(data.ObjectType));
    return std::nullopt;
}

const ObjInfoAndComponents* FindSliding(const KinomStep& step)
{
    const ObjInfoAndComponents* const object = step.FindObject(ObjectType::FirstChild);
    return object && object->RectTransform ? object : nullptr;
}

bool Enters(const KinomationSetup& setup)
{
    return setup.MoveFromBorderDirections <= MoveFromBorderDirections::FromRight;
}

Vector2 PlaceBeyondBorder(const ObjInfoAndComponents& object, const KinomationSetup& setup)
{
    const Vector2 rest = object.OriginalAnchoredPosition;
    const Vector2 beyond = object.RectTransform->Size() + setup.BorderAnimOffset;
    switch (setup.MoveFromBorderDirections) {
        using enum MoveFromBorderDirections;
    case FromUp:
    case ToUp:
        return {rest.x, beyond.y};
    case FromLeft:
    case ToLeft:
        return {-beyond.x, rest.y};
    case FromDown:
    case ToDown:
        return {rest.x, -beyond.y};
    case FromRight:
    case ToRight:
        return {beyond.x, rest.y};
    }
    return Vector2(0);
}

template <class T>
const T* GetRandomCurve(const std::vector<T>& curves)
{
    return curves.empty() ? nullptr : &At(curves, Random::Range(0, static_cast<int>(curves.size())));
}

float DistanceToTarget(const ObjInfoAndComponents& object, const AnimationExtraAttr& targets, bool ignoreZ)
{
    Vector3 start = targets.UseLocalPos ? object.Transform->LocalPosition() : object.Transform->Position();
    if (targets.UseAnchorPos && object.RectTransform)
        start = {object.RectTransform->AnchoredPosition(), 0};
    if (targets.HasFromTarget())
        start = targets.GetFromTargetPosition();
    const Vector3 way = targets.GetToTargetPosition() - start;
    return ignoreZ ? glm::length(Vector2(way)) : glm::length(way);
}

/// Calls at the step's start, if the target is still there.
template <class T, class Call>
void CallOn(const KinomationToTween& tweens, ObjectRef<T> target, Call call)
{
    const auto callIfThere = [target, call] {
        if (target)
            call(*target);
    };
    tweens.SetupCustomCallback(callIfThere, 0);
}

} // namespace

void PlayerConverterAnimationDataList::SetupInitialState(
    std::span<const ObjectAnimationData> list, const KinomStep& step, bool resetTransformOnInit)
{
    for (const ObjectAnimationData& data : list)
        if (const auto attr = GetAnimAttr(data, step, step.Setup.Loops)) {
            if (resetTransformOnInit)
                attr->ObjInfoAndComponents.ResetTransform();
            KinomationConverter::SetInitialState(*attr);
        }
}

void PlayerConverterAnimationDataList::SetupAnimationByAnimationDataList(
    const KinomationToTween& tweens, std::span<const ObjectAnimationData> list, const KinomStep& step, int loops)
{
    for (const ObjectAnimationData& data : list)
        if (const auto attr = GetAnimAttr(data, step, loops))
            KinomationConverter::SetupKinomation(tweens, *attr);
}

void PlayerConverterKinomator::SetupInitialState(const KinomStep& step, bool resetTransformOnInit)
{
    if (const auto* const animation = AnimationOf<Kinomation>(step))
        PlayerConverterAnimationDataList::SetupInitialState(animation->ObjectAnimationDataList, step, resetTransformOnInit);
}

void PlayerConverterKinomator::SetupKinomation(const KinomationToTween& tweens, const KinomStep& step)
{
    if (const auto* const animation = AnimationOf<Kinomation>(step))
        PlayerConverterAnimationDataList::SetupAnimationByAnimationDataList(
            tweens, animation->ObjectAnimationDataList, step, step.Setup.Loops);
}

void PlayerConverterMoveFromBorder::SetupInitialState(const KinomStep& step)
{
    if (const ObjInfoAndComponents* const object = FindSliding(step); object && Enters(step.Setup))
        object->RectTransform->SetAnchoredPosition(PlaceBeyondBorder(*object, step.Setup));
}

void PlayerConverterMoveFromBorder::SetupMoveFromBorder(const KinomationToTween& tweens, const KinomStep& step)
{
    const ObjInfoAndComponents* const object = FindSliding(step);
    if (!object)
        return;
    const Vector2 end = Enters(step.Setup) ? Vector2(object->OriginalAnchoredPosition) : PlaceBeyondBorder(*object, step.Setup);
    tweens.SetupBorderPositionAnimation(*object->RectTransform, end, step.Setup.BorderAnimDuration);
}

void PlayerConverterDynamicKinom::SetupInitialState(const KinomStep& step, bool resetTransformOnInit)
{
    const auto* const animation = AnimationOf<DynamicPositionKinomation>(step);
    ObjInfoAndComponents* const main = step.FindObject(ObjectType::Main);
    if (!animation || !main)
        return;
    if (resetTransformOnInit)
        main->ResetTransform();
    if (!step.ExtraAttr || !step.ExtraAttr->HasFromTarget())
        return;

    const AnimationExtraAttr& targets = *step.ExtraAttr;
    const Vector3 position = targets.GetFromTargetPosition();
    if (targets.UseAnchorPos && main->RectTransform)
        main->RectTransform->SetAnchoredPosition(position);
    else if (targets.UseAnchorPos || targets.UseLocalPos)
        main->Transform->SetLocalPosition(position);
    else
        main->Transform->SetPosition(position);
    if (animation->MatchScale)
        main->Transform->SetLocalScale(targets.GetFromTargetScale());
    if (animation->MatchRotation)
        main->Transform->SetRotation(FromAngles(targets.GetFromTargetRotation()));
}

void PlayerConverterDynamicKinom::SetupDynamicPosition(const KinomationToTween& tweens, const KinomStep& step)
{
    const auto* const animation = AnimationOf<DynamicPositionKinomation>(step);
    const ObjInfoAndComponents* const main = step.FindObject(ObjectType::Main);
    if (!animation || !main || !step.ExtraAttr)
        return;
    const float timeScale = step.Setup.KinomationAttrs.TimeScale;
    const float units = animation->DurationByDistance ? DistanceToTarget(*main, *step.ExtraAttr, animation->IgnoreZ) : 1;
    const KinomationToTween::MoveToTarget move{
        .StartDelay = animation->Delay / timeScale,
        .Duration = units * animation->Duration / timeScale,
        .MoveCurves = GetRandomCurve(animation->MoveToTargetAnimationCurveList),
        .CanMatchScale = animation->MatchScale,
        .ScaleCurves = GetRandomCurve(animation->MatchScaleAnimationCurveList),
        .CanMatchRotation = animation->MatchRotation,
        .RotationCurve = GetRandomCurve(animation->MatchRotationAnimationCurveList),
    };
    tweens.SetAnimPositionTarget(*main, step.ExtraAttr, move);
}

void PlayerConverterDynamicKinom::SetupDynamicValue(const KinomationToTween& tweens, const KinomStep& step)
{
    const auto* const animation = AnimationOf<DynamicValueKinomation>(step);
    if (!animation || !step.ExtraAttr)
        return;
    const float change = step.ExtraAttr->ToValue - step.ExtraAttr->FromValue;
    const int loops = animation->AmountPerLoop > 0 ? NearestInteger(std::abs(change) / animation->AmountPerLoop) : 0;
    PlayerConverterAnimationDataList::SetupAnimationByAnimationDataList(tweens, animation->ObjectAnimationDataList, step, loops);

    // In single precision and in this order, a whole number of intervals comes out one short: 3 seconds have 89.
    constexpr float Interval = 1 / FPS;
    const float seconds = animation->LoopDuration * static_cast<float>(loops) * (1 / step.Setup.KinomationAttrs.TimeScale);
    tweens.SetupValueAnimation(step.ExtraAttr, Interval, ToInteger(seconds / Interval));
}

void PlayerConverterCallback::SetupAnimator(const KinomationToTween& tweens, const KinomationSetup& setup)
{
    CallOn(tweens, setup.Animator, [trigger = AnimatorId(setup.Trigger)](Animator& animator) { animator.SetTrigger(trigger); });
}

void PlayerConverterCallback::SetupParticle(const KinomationToTween& tweens, const KinomationSetup& setup)
{
    CallOn(tweens, setup.ParticleSystem, std::mem_fn(setup.Play ? &Particles::Play : &Particles::Stop));
}

void PlayerConverterCallback::SetupCanvasOrder(const KinomationToTween& tweens, const KinomationSetup& setup)
{
    CallOn(tweens, setup.Canvas, [overrides = setup.OverrideSorting, order = setup.SortingOrder](Canvas& canvas) {
        canvas.SetOverrideSorting(overrides);
        canvas.SetSortingOrder(order);
    });
}

void PlayerConverterCallback::SetupOrbisEvent(const KinomationToTween& tweens, const KinomationSetup& setup)
{
    tweens.SetupCustomCallback([listeners = setup.OrbisEvent] { CallListeners(listeners); }, 0);
}

} // namespace Kwex::Tamber
