#pragma once
#include "game/domain/Record.h"

namespace Kwex::Valdor {

/// A hand of rock-paper-scissors.
enum class SymbolType { Unknown = 0, Rock = 1, Paper = 2, Scissors = 3 };
void Describe(TypeBuilder<SymbolType>& type);

} // namespace Kwex::Valdor
