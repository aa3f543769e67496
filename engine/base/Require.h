#pragma once
#include "engine/base/Errors.h"
#include "engine/base/Text.h"

#include <string>
#include <string_view>

/// Checks of arguments. Each hands its value on, so that it can stand among a constructor's initialisers, or throws an
/// ArgumentError that names the parameter and never the value.
namespace Orbis::Require {

[[noreturn]] inline void ThrowMissing(std::string_view name)
{
    throw ArgumentError("The argument \"" + std::string(name) + "\" is missing or empty.");
}

[[noreturn]] inline void ThrowOutOfRange(std::string_view name)
{
    throw ArgumentError("The argument \"" + std::string(name) + "\" is out of range.");
}

template <class Handle>
Handle NotNull(Handle handle, std::string_view name)
{
    if (!handle)
        ThrowMissing(name);
    return handle;
}

inline std::string NotEmpty(std::string text, std::string_view name)
{
    if (text.empty())
        ThrowMissing(name);
    return text;
}

inline std::string NotBlank(std::string text, std::string_view name)
{
    if (IsBlank(text))
        ThrowMissing(name);
    return text;
}

template <class Number>
Number NotNegative(Number number, std::string_view name)
{
    if (number < 0)
        ThrowOutOfRange(name);
    return number;
}

template <class Number>
Number Positive(Number number, std::string_view name)
{
    if (number <= 0)
        ThrowOutOfRange(name);
    return number;
}

template <class Enumeration>
Enumeration Known(Enumeration value, std::string_view name)
{
    if (value == Enumeration::Unknown)
        ThrowOutOfRange(name);
    return value;
}

} // namespace Orbis::Require
