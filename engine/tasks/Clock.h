#pragma once
#include "engine/base/DateTime.h"

#include <atomic>
#include <cstdint>

namespace Orbis {

/// The only source of time for the game. Whoever drives the engine advances it: a window with measured time, a test
/// with any time it likes. Real time and the date may be read from any thread.
class Clock {
public:
    /// The running engine's.
    static Clock& Current();
    static DateTime UtcNow() { return Current().Date(); }

    void Advance(TimeSpan real);

    TimeSpan GameTime() const { return Game; } // since the start, as the scale let it pass
    TimeSpan RealTime() const { return {RealTicks.load(std::memory_order_relaxed)}; }
    TimeSpan GameFrame() const { return LastGameFrame; }
    float FrameSeconds() const { return static_cast<float>(LastGameFrame.TotalSeconds()); }
    float RealFrameSeconds() const { return static_cast<float>(LastRealFrame.TotalSeconds()); }
    std::uint64_t Frame() const { return Frames; }

    DateTime Date() const { return {DateTicks.load(std::memory_order_relaxed)}; }

    /// As a player may set the phone's date: no wait ends sooner or later for it.
    void SetDate(DateTime date) { DateTicks.store(date.Ticks, std::memory_order_relaxed); }

    double Scale = 1; // 0 pauses what runs on game time

    /// More game time than this passes in no frame, so that a hitch doesn't throw things across the screen.
    TimeSpan LongestGameFrame = DateTime::Maximum() - DateTime::Minimum();

private:
    TimeSpan Game;
    TimeSpan LastGameFrame;
    TimeSpan LastRealFrame;
    std::uint64_t Frames = 0;
    std::atomic<std::int64_t> RealTicks{0};
    std::atomic<std::int64_t> DateTicks{DateTime::SystemNow().Ticks};
};

} // namespace Orbis
