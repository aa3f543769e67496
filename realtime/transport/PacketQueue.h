#pragma once
#include "engine/base/Shared.h"
#include "realtime/transport/Packet.h"

#include <deque>
#include <optional>

namespace Kwex::Realtime {

/// The hand-over of received packets from the thread that reads them to the tick.
class PacketQueue final : public Orbis::Shared {
public:
    void Enqueue(PacketReader packet)
    {
        const std::lock_guard lock(Mutex);
        Packets.push_back(std::move(packet));
    }

    std::optional<PacketReader> TryDequeue()
    {
        const std::lock_guard lock(Mutex);
        if (Packets.empty())
            return std::nullopt;
        std::optional<PacketReader> oldest = std::move(Packets.front());
        Packets.pop_front();
        return oldest;
    }

    std::size_t Count() const
    {
        const std::lock_guard lock(Mutex);
        return Packets.size();
    }

private:
    mutable std::mutex Mutex;
    std::deque<PacketReader> Packets;
};

} // namespace Kwex::Realtime
