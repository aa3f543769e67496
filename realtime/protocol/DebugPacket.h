#pragma once
#include <cstdint>
#include <memory>
#include <span>
#include <string>
#include <vector>

namespace Kwex::Realtime {

using ByteView = std::span<const std::uint8_t>;

/// For developers: the fields of one packet, a line each, in the order in which they are written or read.
class DebugPacket {
public:
    void DebugAdd(std::string_view tipo, std::string_view value);

    // "ushort: 5000", "bytes: 61 62"
    template <class Number>
    void DebugAdd(Number value)
    {
        DebugAdd(TypeName(value), std::to_string(value));
    }
    void DebugAdd(ByteView value);

    /// The line before all others.
    void DebugSetLength(std::size_t length);
    void DebugResetBuffer() { DebugBuffer.clear(); }

    bool DebugEnabled = false; ///< whether its packet adds its fields
    std::vector<std::string> DebugBuffer;

private:
    static std::string_view TypeName(std::uint8_t) { return "byte"; }
    static std::string_view TypeName(std::uint16_t) { return "ushort"; }
    static std::string_view TypeName(std::int32_t) { return "int"; }
    static std::string_view TypeName(std::uint32_t) { return "uint"; }
    static std::string_view TypeName(std::int64_t) { return "long"; }
    static std::string_view TypeName(std::uint64_t) { return "ulong"; }
    static std::string_view TypeName(float) { return "float"; }
    static std::string_view TypeName(double) { return "double"; }
    static std::string_view TypeName(char16_t) { return "char"; }
};

/// Whatever reads or writes fields, and can be asked to tell of them.
class TracedFields {
public:
    /// From now on. It lives as long as the packet does.
    DebugPacket& DebugCreateDebugPacket()
    {
        Trace = std::make_shared<DebugPacket>();
        return *Trace;
    }

protected:
    template <class Field>
    void Note(const Field& field) const
    {
        if (Trace && Trace->DebugEnabled) [[unlikely]]
            Trace->DebugAdd(field);
    }

    std::shared_ptr<DebugPacket> Trace; // nearly always null
};

} // namespace Kwex::Realtime
