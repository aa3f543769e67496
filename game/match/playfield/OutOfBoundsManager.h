#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

#include <vector>

namespace Orbis {
class Collider;
class Particles;
} // namespace Orbis

namespace Kwex::Tamber {
class Kinomator;
}

namespace Kwex::Valdor {

class OutOfBoundsManager;

/// One of the volumes that together make the course: outside all of them the player is out of bounds.
class OutOfBoundsCollider final : public Component {
public:
    static void Describe(TypeBuilder<OutOfBoundsCollider>& type);

    void Init(OutOfBoundsManager& manager, SceneObject& goal);

private:
    void OnTriggerEnter(const Touch& touch) override { Report(touch, true); }
    void OnTriggerExit(const Touch& touch) override { Report(touch, false); }
    void Report(const Touch& touch, bool enter);

    ObjectRef<OutOfBoundsManager> Manager;
    ObjectRef<SceneObject> Goal;
};

/// Volumes from which the way leads to the same place.
struct OutOfBoundsArea {
    static void Describe(TypeBuilder<OutOfBoundsArea>& type);

    void Init(OutOfBoundsManager& manager) const;

    ObjectRef<SceneObject> AreaGoal;
    std::vector<ObjectRef<OutOfBoundsCollider>> Colliders;
};

/// Warns the local player who has left the course, with an arrow at their feet towards the goal of the area entered last.
class OutOfBoundsManager final : public Component {
public:
    static void Describe(TypeBuilder<OutOfBoundsManager>& type);

    void BoundsCollision(bool enter, SceneObject& areaGoal, Collider& player);

private:
    void OnStarted() override;
    void OnUpdate() override;
    void ShowWarning(bool show);

    float DelayToDisplayIndicator = 0;
    ObjectRef<SceneObject> Indicator;
    ObjectRef<Particles> PfxIndicator;
    std::vector<OutOfBoundsArea> OutOfBoundsAreas;
    ObjectRef<Kinomator> KinomatorWarningMessage; // these two may be absent
    ObjectRef<Kinomator> KinomatorArrow;

    ObjectRef<SceneObject> CurrentGoal;
    ObjectRef<Collider> LocalPlayer;
    float SecondsOutside = 0;
    int AreasInContact = 0;
    bool IsWarning = false;
};

} // namespace Kwex::Valdor
