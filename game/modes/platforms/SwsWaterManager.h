#pragma once
#include "engine/objects/Component.h"
#include "game/modes/platforms/SwsSteps.h"

namespace Kwex::Valdor {

/// On the liquid's surface.
class SwsWaterController final : public Component {
public:
    static void Describe(TypeBuilder<SwsWaterController>& type);

    void UpdateHeight(float height);
};

class SwsWaterManager final : public Component {
public:
    static void Describe(TypeBuilder<SwsWaterManager>& type);

    float WaterHeightForTime(TimeSpan timeSinceStart) const { return Flood.HeightAt(timeSinceStart); }
    void Sync(TimeSpan timeSinceStart);
    /// Down to here a pawn only wades.
    float HeightToKill() const { return Height - WaterKillOffset; }

    SwsFlood Flood;
    float Height = 0; ///< as of the last tick

private:
    void OnCreated() override;

    ObjectRef<SwsWaterController> WaterController;
    float WaterKillOffset = 0;
};

} // namespace Kwex::Valdor
