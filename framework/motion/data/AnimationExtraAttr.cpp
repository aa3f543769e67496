#include "framework/motion/data/AnimationExtraAttr.h"

#include "engine/canvas/Rectangle.h"
#include "framework/design/bag/Bag.h"
#include "framework/motion/core/KinomLogger.h"

namespace Kwex::Tamber {

void Describe(TypeBuilder<MoveToType>& type)
{
    type.Name("Kwex.Tamber.Kelto.Kinom.Core.Data.MoveToType");
    type.Value<MoveToType::EngineObject>();
    type.Value<MoveToType::Bag>();
    type.Value<MoveToType::Pos>();
}

void AnimationExtraAttr::Describe(TypeBuilder<AnimationExtraAttr>& type)
{
    type.Name("Kwex.Tamber.Kelto.Kinom.Core.Data.AnimationExtraAttr");
    type.Member("UseAnchorPos", &AnimationExtraAttr::UseAnchorPos);
    type.Member("UseLocalPos", &AnimationExtraAttr::UseLocalPos);
    type.Member("MoveToType", &AnimationExtraAttr::MoveToType);
    type.Member("ToPos", &AnimationExtraAttr::ToPos);
    type.Member("FromBagItem", &AnimationExtraAttr::FromBagItem);
    type.Member("ToBagItem", &AnimationExtraAttr::ToBagItem);
    type.Member("FromTarget", &AnimationExtraAttr::FromTarget);
    type.Member("ToTarget", &AnimationExtraAttr::ToTarget);
    type.Member("FromValue", &AnimationExtraAttr::FromValue);
    type.Member("ToValue", &AnimationExtraAttr::ToValue);
}

void AnimationExtraAttr::StartMove(Tamber::MoveToType type, std::function<void()> onEachTargetReached)
{
    MoveToType = type;
    ToPos = Vector3(0);
    FromBagItem = ToBagItem = nullptr;
    FromTarget = ToTarget = nullptr;
    OnEachTargetReached = std::move(onEachTargetReached);
}

bool AnimationExtraAttr::HasFromTarget() const
{
    switch (MoveToType) {
    case Tamber::MoveToType::EngineObject:
        return static_cast<bool>(FromTarget);
    case Tamber::MoveToType::Bag:
        return static_cast<bool>(FromBagItem);
    case Tamber::MoveToType::Pos:
        return false;
    }
    throw ArgumentError("MoveToType is none of EngineObject, Bag and Pos.");
}

const SceneObject* AnimationExtraAttr::FindTarget(ObjectRef<BagItem> bagItemTarget, ObjectRef<SceneObject> goTarget) const
{
    if (MoveToType == Tamber::MoveToType::Bag && bagItemTarget)
        return &Bag::Instance()->First(*bagItemTarget).Owner();
    return MoveToType == Tamber::MoveToType::EngineObject ? goTarget.Get() : nullptr;
}

Vector3 AnimationExtraAttr::GetPos(ObjectRef<BagItem> bagItemTarget, ObjectRef<SceneObject> goTarget, Vector3 posTarget) const
{
    if (MoveToType == Tamber::MoveToType::Pos)
        return posTarget;
    const SceneObject* const target = FindTarget(bagItemTarget, goTarget);
    if (!target)
        return Vector3(0);
    if (!UseAnchorPos)
        return UseLocalPos ? target->LocalPosition() : target->Position();
    if (const Rectangle* const rectangle = Rectangle::Of(*target))
        return {rectangle->AnchoredPosition(), 0};
    KinomLogger::Warning("No RectTransform on object {}", target->Name);
    return Vector3(0);
}

Vector3 AnimationExtraAttr::GetScale(ObjectRef<BagItem> bagItemTarget, ObjectRef<SceneObject> goTarget) const
{
    const SceneObject* const target = FindTarget(bagItemTarget, goTarget);
    return target ? target->LocalScale() : Vector3(1);
}

Vector3 AnimationExtraAttr::GetRotation(ObjectRef<BagItem> bagItemTarget, ObjectRef<SceneObject> goTarget) const
{
    const SceneObject* const target = FindTarget(bagItemTarget, goTarget);
    return target ? ToAngles(target->Rotation()) : Vector3(0);
}

} // namespace Kwex::Tamber
