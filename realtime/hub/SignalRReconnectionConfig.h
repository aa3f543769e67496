#pragma once
#include "engine/base/TimeSpan.h"

#include <optional>
#include <vector>

namespace Kwex::Realtime {

/// How long to wait before each attempt to get a lost connection back.
struct SignalRReconnectionConfig {
    /// Absent: give up. Without any delay there is no attempt, whatever KeepRetrying says.
    std::optional<Orbis::TimeSpan> NextRetryDelay(std::size_t attemptsMade) const
    {
        if (attemptsMade < ReconnectionDelay.size())
            return ReconnectionDelay[attemptsMade];
        if (KeepRetrying && !ReconnectionDelay.empty())
            return ReconnectionDelay.back();
        return std::nullopt;
    }

    std::vector<Orbis::TimeSpan> ReconnectionDelay{
        {}, Orbis::TimeSpan::FromSeconds(2), Orbis::TimeSpan::FromSeconds(10), Orbis::TimeSpan::FromSeconds(30)};
    bool KeepRetrying = false; // with the last delay, for ever
};

} // namespace Kwex::Realtime
