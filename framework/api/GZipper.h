#pragma once
#include <string>
#include <string_view>

namespace Kwex::Tamber::GZipper {

/// Far above any answer of the backend; a few kilobytes can unpack to gigabytes.
inline constexpr std::size_t LargestOutput = 64 << 20;

/// One stream, at the fastest level.
std::string Zip(std::string_view bytes);

/// Throws FormatError for a stream that is broken, cut short or unpacks to more than `largest`.
std::string UnZip(std::string_view stream, std::size_t largest = LargestOutput);

} // namespace Kwex::Tamber::GZipper
