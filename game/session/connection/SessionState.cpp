/*
 * Keeps a session's tick length and ping figures current and turns them into a delay limit counted
 * in ticks. UpdateTickRate sets the tick length and UpdatePing the round trips; GetMaxTicksDelay
 * then divides the sum from GetMaxConnectionDelay by that length.
 */
#include "game/session/connection/SessionState.h"

#include "engine/base/Require.h"
#include "engine/base/Type.h"
#include "game/session/connection/ISessionConnectionListener.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

namespace {

int ClampedToInt(std::int64_t number)
{
    // MinPing starts at the largest 64-bit count, and a bare cast would drop its high bits.
    return static_cast<int>(std::clamp<std::int64_t>(number, std::numeric_limits<int>::min(), std::numeric_limits<int>::max()));
}

int WholeMilliseconds(TimeSpan span)
{
    return ClampedToInt(span.Ticks / TimeSpan::TicksPerMillisecond);
}

} // namespace

void Describe(TypeBuilder<SessionConnectionState>& type)
{
    type.Name("Kwex.Valdor.SessionConnectionState");
    type.Value<SessionConnectionState::NotStarted>();
    type.Value<SessionConnectionState::Connecting>();
    type.Value<SessionConnectionState::Connected>();
    type.Value<SessionConnectionState::Closed>();
    type.Value<SessionConnectionState::Aborted>();
}

void SessionState::UpdateTickRate(int rate)
{
    TickRate = Require::Positive(rate, "tickRate");
    const double seconds = 1.f / static_cast<float>(rate);
    // Rounded to whole milliseconds: a rate of 30 gives 33 ms, 60 gives 17 ms.
    TickTime = TimeSpan::FromMilliseconds(std::round(seconds * 1000));
}

void SessionState::UpdatePing(TimeSpan roundTrip)
{
    // Must come before CurrentPing is overwritten. The first sample is measured against the
    // default of 500 ms, so a round trip of 80 ms gives a jitter of 420 ms.
    CurrentJitterPing = {std::abs((roundTrip - CurrentPing).Ticks)};
    CurrentPing = roundTrip;
    MinPing = std::min(MinPing, roundTrip);
    MaxPing = std::max(MaxPing, roundTrip);
}

int SessionState::GetMaxTicksDelay(TimeSpan dt) const
{
    // Zero tick time would divide by zero. The quotient is cut, not rounded: 680 ms at 50 ms a
    // tick gives 13.
    return TickTime.Ticks == 0 ? 0 : ClampedToInt(GetMaxConnectionDelay(dt).Ticks / TickTime.Ticks);
}

std::string SessionState::ToString() const
{
    return fmt::format("CurrentPing: {}, CurrentJitter: {}, MaxPing: {}, \nMinPing {}, TickRate: {}, TickTime: {}",
        WholeMilliseconds(CurrentPing), WholeMilliseconds(CurrentJitterPing), WholeMilliseconds(MaxPing),
        WholeMilliseconds(MinPing), TickRate, WholeMilliseconds(TickTime));
}

} // namespace Kwex::Valdor
