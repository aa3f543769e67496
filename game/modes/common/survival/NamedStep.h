#pragma once
#include "game/modes/common/seeds/BaseStep.h"

#include <string>

namespace Kwex::Valdor {

/// What a step takes from its chain.
struct StepOrigin {
    TimeSpan StartTime;
    std::uint8_t ServerSeed = 0;
    int TurnNumber = 0;
};

/// A step of the survival rounds, which says its full name and its length when it is made.
class NamedStep : public BaseStep {
public:
    /// For the developers' label: its name without the mode's three letters and "Step".
    virtual std::string ToString() const;

protected:
    NamedStep(const char* fullName, StepOrigin origin, TimeSpan duration = {});

    const char* FullName() const final { return Name; }

private:
    const char* Name;
};

/// To the nearest millisecond, so that chains of steps add up alike everywhere.
TimeSpan StepSpan(double seconds);

} // namespace Kwex::Valdor
