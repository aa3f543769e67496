#pragma once
#include "engine/base/TimeSpan.h"

#include <algorithm>
#include <cstdint>
#include <optional>
#include <vector>

namespace Kwex::Realtime {

/// The reliable datagrams to one peer that still await their acknowledgement. It knows no socket, clock or lock: times are
/// those of any steady clock of its owner's.
template <class Datagram>
class ReliableOutbox {
public:
    static constexpr Orbis::TimeSpan ResendInterval = Orbis::TimeSpan::FromMilliseconds(50);
    static constexpr Orbis::TimeSpan LongestResendTime = Orbis::TimeSpan::FromSeconds(15);

    /// One that is being sent for the first time.
    void Add(std::uint32_t id, Datagram datagram, Orbis::TimeSpan now)
    {
        Awaited.push_back({id, std::move(datagram), now + ResendInterval, now + LongestResendTime});
    }

    /// False for an id that isn't awaited, of which nothing is kept.
    bool Acknowledge(std::uint32_t id)
    {
        return std::erase_if(Awaited, [id](const Entry& entry) { return entry.Id == id; }) > 0;
    }

    /// Calls `send(datagram)` for each that is due, the oldest first. Gives the number of those given up instead.
    template <class Send>
    std::size_t ResendDue(Orbis::TimeSpan now, Send send)
    {
        const std::size_t givenUp = std::erase_if(Awaited, [now](const Entry& entry) { return entry.End <= now; });
        for (Entry& entry : Awaited) {
            if (entry.Due <= now) {
                entry.Due = now + ResendInterval;
                send(entry.Content);
            }
        }
        return givenUp;
    }

    std::optional<Orbis::TimeSpan> NextDue() const
    {
        return IsEmpty() ? std::nullopt : std::optional(std::ranges::min_element(Awaited, {}, &Entry::Due)->Due);
    }

    bool IsEmpty() const { return Awaited.empty(); }
    void Clear() { Awaited.clear(); }

private:
    struct Entry {
        std::uint32_t Id;
        Datagram Content;
        Orbis::TimeSpan Due;
        Orbis::TimeSpan End;
    };

    std::vector<Entry> Awaited;
};

} // namespace Kwex::Realtime
