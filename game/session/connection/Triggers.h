#pragma once
#include "game/domain/Record.h"

#include <optional>

namespace Kwex::Valdor {

/// Fires at most once in its time. It is told the time, so that two of them that are asked together can't disagree about it.
class CooldownTrigger {
public:
    /// Ready at once.
    explicit CooldownTrigger(TimeSpan cooldown) : Cooldown(cooldown) {}

    /// Where it is, it begins to cool again.
    bool Ready(TimeSpan now)
    {
        if (Last && *Last + Cooldown > now)
            return false;
        Reset(now);
        return true;
    }

    void Reset(TimeSpan now) { Last = now; }

private:
    TimeSpan Cooldown;
    std::optional<TimeSpan> Last;
};

/// Lets so many calls pass, fires at the next, and begins anew.
class CounterTrigger {
public:
    explicit CounterTrigger(int max) : Max(max) {}

    bool Trigger()
    {
        Counter = Counter < Max ? Counter + 1 : 0;
        return Counter == 0;
    }

    void Reset() { Counter = 0; }

private:
    int Max;
    int Counter = 0;
};

} // namespace Kwex::Valdor
