#pragma once
#include "framework/Tamber.h"

#include <string>
#include <string_view>
#include <type_traits>

namespace Kwex::Tamber {

/// The number that begins a support code. Each module of the framework has an enumeration over a block of
/// ten thousand, and the game's lies below 10000.
struct ServiceCode {
    constexpr ServiceCode() = default;

    template <class Enumeration>
        requires std::is_enum_v<Enumeration>
    constexpr ServiceCode(Enumeration baseCode) : BaseCode(static_cast<int>(baseCode))
    {
    }

    /// At least four digits.
    std::string Code() const;
    bool operator==(const ServiceCode&) const = default;

    int BaseCode = 0;
};

/// A call of the backend's API. Declare them as constants.
struct ServiceEndPointCode : ServiceCode {
    constexpr ServiceEndPointCode() = default;
    constexpr ServiceEndPointCode(ServiceCode baseCode, const char* endPoint) : ServiceCode(baseCode), EndPoint(endPoint) {}

    bool operator==(const ServiceEndPointCode&) const = default;

    std::string_view EndPoint; // "controller/action", below "/api/"
};

/// An address, and the text that support codes show for it.
struct UriCode {
    std::string Uri;
    std::string Code;
};

inline UriCode ServiceUriCode(ServiceCode baseCode, std::string uri)
{
    return {std::move(uri), baseCode.Code()};
}

} // namespace Kwex::Tamber
