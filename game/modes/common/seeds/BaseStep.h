#pragma once
#include "engine/base/Shared.h"
#include "engine/base/TimeSpan.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

/// One timed phase of a mode's turn. Times count from the start of the round.
class IStep {
public:
    virtual ~IStep() = default;

    virtual bool Finished(TimeSpan timeSinceStart) const = 0;

    /// From 0 at its start to 1 at its end.
    virtual float Progress(TimeSpan timeSinceStart) const = 0;
};

/// A step whose seed all clients agree on.
class BaseStep : public Shared, public IStep {
public:
    BaseStep(TimeSpan startTime, std::uint8_t serverSeed, int turnNumber)
        : StartTime(startTime), ServerSeed(serverSeed), TurnNumber(turnNumber)
    {
    }

    bool Finished(TimeSpan timeSinceStart) const override { return timeSinceStart >= EndTime(); }
    float Progress(TimeSpan timeSinceStart) const override;
    virtual TimeSpan EndTime() const { return StartTime + Duration; }
    std::int32_t Seed() const { return static_cast<std::int32_t>(CalculateSeed()); }

    TimeSpan Duration; ///< set by the step's constructor
    const TimeSpan StartTime;
    const std::uint8_t ServerSeed;
    const int TurnNumber;

protected:
    /// Enters the seed, and so is part of what clients agree on: a constant such as
    /// "Kwex.Valdor.Controller.GameMode.Mvw.Step.MvwHidingTortoisesStep", whatever the class is called.
    virtual const char* FullName() const = 0;

    /// Unsigned, as the sum wraps around.
    virtual std::uint32_t CalculateSeed() const;
    std::uint32_t NameHash() const;
};

} // namespace Kwex::Valdor
