#pragma once

#include "backend/match/wire/EntityWriter.h"

namespace Kwex::Backend {

/// One datagram on its way out. Writing past what passes every network throws.
class Datagram : public FieldWriter {
public:
    explicit Datagram(Realtime::DatagramHeader header = {Realtime::PacketType::Unreliable}) : Header(header)
    {
        static_cast<FieldWriter&>(*this) = FieldWriter(Space);
        Header.Begin(*this);
    }

    /// An unreliable session message.
    explicit Datagram(SessionCode code) : Datagram()
    {
        WriteCode(*this, Channel::Session);
        WriteCode(*this, code);
    }

    Datagram(const Datagram&) = delete;

    ByteView Finish() const { return Header.Finish(*this); }

private:
    Realtime::DatagramHeader Header;
    std::array<std::uint8_t, LongestDatagram> Space;
};

} // namespace Kwex::Backend
