#pragma once
#include "engine/base/Maths.h"
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

/// A scripted runner's route: the places of its object's children, in their order.
class NPCPath final : public Component {
public:
    static void Describe(TypeBuilder<NPCPath>& type);

    std::vector<Vector3> GetWayPoints() const;

    float IntervalBetweenWayPoints = 0; // seconds of rest at each
};

/// A volume in which a scripted runner jumps.
class NPCJumpTrigger final : public Component {
public:
    static void Describe(TypeBuilder<NPCJumpTrigger>& type);

private:
    void OnTriggerEnter(const Touch& touch) override;
};

} // namespace Kwex::Valdor
