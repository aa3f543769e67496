#pragma once
#include "game/domain/Record.h"

namespace Kwex::Valdor {

/// The game's clock: the engine's, unless a developer has stopped it at some moment. For the main thread.
class DateTimeProvider {
public:
    static std::function<DateTime()> UtcNowHandler;

    static DateTime UtcNow() { return UtcNowHandler(); }
    static DateTime Now();
    static DateTime Today();

    // After either, the clock stands still.
    static void Set(DateTime utcMoment);
    static void Add(TimeSpan interval);

    static void ResetToDefault();
};

} // namespace Kwex::Valdor
