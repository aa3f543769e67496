#pragma once
#include "engine/base/Maths.h"
#include "game/domain/CallRanks.h"
#include "game/match/clock/BaseTimeSynchronizable.h"
#include "game/match/playfield/Movers.h"

namespace Orbis {
class Body;
}

namespace Kwex::Valdor {

enum class KineSpeedMode { Speed, TotalPeriod };
void Describe(TypeBuilder<KineSpeedMode>& type);

/// PingPong begins at the last waypoint. All others jump back to the first after each pass.
enum class KineCycleMode { PingPong, Loop, Restart, Stop };
void Describe(TypeBuilder<KineCycleMode>& type);

/// Moves a body along waypoints by the round's clock, so that it is at the same place for everyone.
class KineSlider final : public BaseTimeSynchronizable, public IMover {
public:
    static void Describe(TypeBuilder<KineSlider>& type);

    void GoToTime(float time);

    /// From the start position. Without length, speed or period it stays at the first waypoint.
    Vector3 Evaluate(float time) const;
    float GetCycledDistance(float time) const;
    float GetPathLength() const;

    ObjectRef<Orbis::Body> Body;
    Valdor::KineSpeedMode KineSpeedMode = Valdor::KineSpeedMode::Speed;
    float Speed = 0;
    float Period = 0; // of one pass
    float TimeOffset = 0;
    int StartWaypoint = 0; // where it stands until it has a clock
    KineCycleMode Cycle = KineCycleMode::PingPong;
    std::vector<Vector3> Waypoints; // from the start position, along the world's axes; the first counts as zero
    bool DrawDebug = false;

private:
    int CallRank() const override { return CallRanks::Obstacle; }
    void OnCreated() override;
    void OnStep() override;
    float TravelSpeed() const;
    void DebugDraw();

    Vector3 StartPosition{0};
    Vector3 PreviousPosition{0};
    bool PathColorToggle = false;
};

} // namespace Kwex::Valdor
