#pragma once
#include "engine/objects/SceneObject.h"
#include "framework/Tamber.h"

namespace Kwex::Tamber {

class BagItem;

enum class MoveToType { EngineObject, Bag, Pos };
void Describe(TypeBuilder<MoveToType>& type);

/// What an animation only learns at run time: where a move comes from and goes to, what a counter counts, whom to tell.
class AnimationExtraAttr final : public Shared {
public:
    static void Describe(TypeBuilder<AnimationExtraAttr>& type);

    /// Forgets the targets that it had, and keeps the numbers.
    void StartMove(Tamber::MoveToType type, std::function<void()> onEachTargetReached);

    bool HasFromTarget() const;

    // Of a missing target: no position, the scale one, no angles. A bag item stands for the first one registered under its
    // id, and NotFoundError is thrown where there is none.
    Vector3 GetPos(ObjectRef<BagItem> bagItemTarget, ObjectRef<SceneObject> goTarget, Vector3 posTarget) const;
    Vector3 GetScale(ObjectRef<BagItem> bagItemTarget, ObjectRef<SceneObject> goTarget) const;
    Vector3 GetRotation(ObjectRef<BagItem> bagItemTarget, ObjectRef<SceneObject> goTarget) const;

    Vector3 GetFromTargetPosition() const { return GetPos(FromBagItem, FromTarget, ToPos); }
    Vector3 GetFromTargetScale() const { return GetScale(FromBagItem, FromTarget); }
    Vector3 GetFromTargetRotation() const { return GetRotation(FromBagItem, FromTarget); }
    Vector3 GetToTargetPosition() const { return GetPos(ToBagItem, ToTarget, ToPos); }
    Vector3 GetToTargetScale() const { return GetScale(ToBagItem, ToTarget); }
    Vector3 GetToTargetRotation() const { return GetRotation(ToBagItem, ToTarget); }

    bool UseAnchorPos = false; ///< positions are anchored ones
    bool UseLocalPos = false;  ///< else local ones; else in the world
    Tamber::MoveToType MoveToType = Tamber::MoveToType::EngineObject;
    Vector3 ToPos{0};
    ObjectRef<BagItem> FromBagItem;
    ObjectRef<BagItem> ToBagItem;
    ObjectRef<SceneObject> FromTarget;
    ObjectRef<SceneObject> ToTarget;

    float FromValue = 0;
    float ToValue = 0;
    std::function<void(int)> UpdatedIntValue;
    std::function<void(float)> UpdatedFloatValue;
    std::function<void()> OnEachTargetReached;

private:
    const SceneObject* FindTarget(ObjectRef<BagItem> bagItemTarget, ObjectRef<SceneObject> goTarget) const;
};

} // namespace Kwex::Tamber
