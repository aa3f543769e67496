/*
 * Moves real time and the date by the full step, game time by a capped and scaled one.
 */
#include "engine/tasks/Clock.h"

#include "engine/tasks/Scheduler.h"

#include <cmath>

namespace Orbis {

Clock& Clock::Current()
{
    return Scheduler::Current().Clock;
}

void Clock::Advance(TimeSpan real)
{
    Frames++;
    LastRealFrame = real;
    // Capped before it is scaled: 300 ticks under a cap of 100 at Scale 0.5 give 50.
    LastGameFrame = {std::llround(static_cast<double>(std::min(real, LongestGameFrame).Ticks) * Scale)};
    Game = Game + LastGameFrame;
    RealTicks.fetch_add(real.Ticks, std::memory_order_relaxed);
    DateTicks.fetch_add(real.Ticks, std::memory_order_relaxed);
}

} // namespace Orbis
