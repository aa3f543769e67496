#pragma once

#include <string>
#include <string_view>

// Names as small numbers that are the same for the whole process, for what is compared in every frame. From any thread.
namespace Orbis {

int NumberOfName(std::string_view name);

/// Of a number that NumberOfName gave.
std::string NameOfNumber(int number);

} // namespace Orbis
