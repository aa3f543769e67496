#pragma once
#include "engine/objects/Component.h"
#include "game/domain/CallRanks.h"
#include "game/match/clock/ITimeProvider.h"

namespace Kwex::Valdor {

/// Makes a smooth clock of the server's irregular reports: it runs with the physics, and snaps only when it has drifted too far.
class TimeSynchronizerManager final : public Component, public ITimeProvider {
public:
    static void Describe(TypeBuilder<TimeSynchronizerManager>& type);

    float GetCurrentTimeInSeconds() const override { return static_cast<float>(LocalFixedTime); }

    /// Passes over a time that it has been told already, so that a silent server doesn't hold the clock back.
    void UpdateServerTime(double time);
    void ForceUpdateServerTime(double time);

    float AsyncTolerance = 0.1f;

private:
    int CallRank() const override { return CallRanks::MatchClock; }
    void OnCreated() override;
    void OnStep() override;

    double ServerTime = 0;
    double LocalFixedTime = 0; // a float would lose a little of every step that is added
};

} // namespace Kwex::Valdor
