#include "realtime/transport/Packet.h"

namespace Kwex::Realtime {

void PacketPool::Return::operator()(std::uint8_t* bytes) const
{
    std::unique_ptr<std::uint8_t[]> owned(bytes);
    if (!Pool)
        return;
    const std::lock_guard lock(Pool->Mutex);
    Pool->Idle.push_back(std::move(owned));
}

PacketPool::Buffer PacketPool::Take()
{
    const std::lock_guard lock(Mutex);
    if (Idle.empty()) {
        Idle.push_back(std::make_unique_for_overwrite<std::uint8_t[]>(Size));
        Made++;
    }
    Buffer buffer(Idle.back().release(), {shared_from_this()});
    Idle.pop_back();
    return buffer;
}

std::size_t PacketPool::MadeCount() const
{
    const std::lock_guard lock(Mutex);
    return Made;
}

std::size_t PacketPool::IdleCount() const
{
    const std::lock_guard lock(Mutex);
    return Idle.size();
}

PacketReader PacketReader::FromMemory(PacketType type, ByteView payload)
{
    PacketPool::Buffer copy(new std::uint8_t[payload.size()], {});
    std::ranges::copy(payload, copy.get());
    const FieldReader reader({copy.get(), payload.size()});
    return {{type}, reader, std::move(copy)};
}

PacketWriter::PacketWriter(DatagramHeader header, PacketPool::Buffer buffer, std::size_t size)
    : FieldWriter({buffer.get(), size}), Header(header), Pooled(std::move(buffer))
{
    Header.Begin(*this);
}

ByteView PacketWriter::ToBytes() const
{
    const ByteView datagram = Header.Finish(*this);
    if (Trace && Trace->DebugEnabled)
        Trace->DebugSetLength(datagram.size());
    return datagram;
}

} // namespace Kwex::Realtime
