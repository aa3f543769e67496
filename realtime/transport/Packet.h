#pragma once
#include "realtime/protocol/DatagramHeader.h"

#include <memory>
#include <mutex>

namespace Kwex::Realtime {

/// Buffers of one size that are used again and again. From any thread.
class PacketPool : public std::enable_shared_from_this<PacketPool> {
public:
    struct Return {
        void operator()(std::uint8_t* bytes) const;

        std::shared_ptr<PacketPool> Pool; // a packet may outlive its connection
    };

    /// Goes back by itself, and so exactly once.
    using Buffer = std::unique_ptr<std::uint8_t[], Return>;

    explicit PacketPool(std::size_t bufferSize) : Size(bufferSize) {}

    Buffer Take();
    std::size_t BufferSize() const { return Size; }
    std::size_t MadeCount() const;
    std::size_t IdleCount() const;

private:
    const std::size_t Size;
    mutable std::mutex Mutex;
    std::vector<std::unique_ptr<std::uint8_t[]>> Idle; // the last one back is the first one out: it is still in the cache
    std::size_t Made = 0;
};

/// A received datagram, being read.
class PacketReader : public FieldReader {
public:
    PacketReader(DatagramHeader header, FieldReader payload, PacketPool::Buffer buffer)
        : FieldReader(payload), Header(header), Pooled(std::move(buffer))
    {
    }

    /// One that came by no socket, such as a recorded one.
    static PacketReader FromMemory(PacketType type, ByteView payload);

    PacketType Type() const { return Header.Type; }
    std::uint32_t ReliableId() const { return Header.ReliableId; }

private:
    DatagramHeader Header;
    PacketPool::Buffer Pooled;
};

/// A datagram being written. It is typed when it is made, as the type decides where the payload begins.
class PacketWriter : public FieldWriter {
public:
    PacketWriter(DatagramHeader header, PacketPool& pool) : PacketWriter(header, pool.Take(), pool.BufferSize()) {}

    PacketType Type() const { return Header.Type; }
    std::uint32_t ReliableId() const { return Header.ReliableId; }
    void SetReliableId(std::uint32_t id) { Header.ReliableId = id; }

    /// The whole datagram, as a view into the packet.
    ByteView ToBytes() const;

private:
    PacketWriter(DatagramHeader header, PacketPool::Buffer buffer, std::size_t size);

    DatagramHeader Header;
    PacketPool::Buffer Pooled;
};

/// An outgoing message.
class IOutputPacket {
public:
    virtual ~IOutputPacket() = default;
    virtual void ToPacket(PacketWriter& writer) const = 0;
};

} // namespace Kwex::Realtime
