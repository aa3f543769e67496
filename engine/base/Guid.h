#pragma once
#include <array>
#include <compare>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace Orbis {

template <class T>
class TypeBuilder;

/// An identifier of 128 bits, in the order in which its text shows them.
struct Guid {
    static void Describe(TypeBuilder<Guid>& type);

    std::array<std::uint8_t, 16> Bytes{};

    /// From the machine's entropy, so that it may serve as a secret.
    static Guid New();

    /// 32 hexadecimal digits, with or without the four hyphens.
    static std::optional<Guid> Parse(std::string_view text);

    std::string ToString() const; // 36 characters, lower case
    std::string ToDigits() const; // the same without hyphens
    bool IsEmpty() const { return *this == Guid(); }
    auto operator<=>(const Guid&) const = default;
};

} // namespace Orbis

template <>
struct std::hash<Orbis::Guid> {
    std::size_t operator()(const Orbis::Guid& guid) const noexcept
    {
        return std::hash<std::string_view>()({reinterpret_cast<const char*>(guid.Bytes.data()), guid.Bytes.size()});
    }
};
