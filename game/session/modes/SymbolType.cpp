/*
 * Names the rock-paper-scissors hands for the type system, Unknown among them, so that a
 * SymbolType can be described.
 */
#include "game/session/modes/SymbolType.h"

#include "engine/base/Type.h"

namespace Kwex::Valdor {

void Describe(TypeBuilder<SymbolType>& type)
{
    type.Name("Kwex.Valdor.SymbolType");
    type.Value<SymbolType::Unknown>();
    type.Value<SymbolType::Rock>();
    type.Value<SymbolType::Paper>();
    type.Value<SymbolType::Scissors>();
}

} // namespace Kwex::Valdor
