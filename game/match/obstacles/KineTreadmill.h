#pragma once
#include "engine/base/Maths.h"
#include "game/domain/CallRanks.h"
#include "game/match/clock/BaseTimeSynchronizable.h"
#include "game/match/playfield/Movers.h"

namespace Orbis {
class Body;
}

namespace Kwex::Valdor {

/// Shifts every pawn that touches its body.
class TredmillController final : public Component {
public:
    static void Describe(TypeBuilder<TredmillController>& type);

    void SetVelocity(Vector3 velocity) { Velocity = velocity; }

private:
    void OnContactStay(const Touch& touch) override;

    Vector3 Velocity{0};
};

/// A belt: it stands still, and carries while it is enabled.
class KineTreadmill : public BaseTimeSynchronizable, public IMover {
public:
    static void Describe(TypeBuilder<KineTreadmill>& type);

    ObjectRef<Orbis::Body> Body;
    Vector3 AxisRotation{0}; // of its rollers: with one along x it carries along z, and the other way round
    float Speed = 0;

protected:
    void OnEnabled() override;
    void OnDisabled() override;
    void OnStep() override;

    /// Takes all below that object as rollers, each begun at an angle of chance.
    void GatherLogs(SceneObject& parent);
    void RollLogs(float speedModifier) const;

    std::vector<ObjectRef<SceneObject>> Logs;

private:
    int CallRank() const override { return CallRanks::Obstacle; }

    ObjectRef<TredmillController> Controller;
};

} // namespace Kwex::Valdor
