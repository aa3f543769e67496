#include "game/session/modes/SymbolType.h"

#include "engine/base/Type.h"

namespace Kwex::Valdor {

void Describe(TypeBuilder<SymbolType>& type)
{
    type.Name("Kwex.Valdor.SymbolType");
    type.Value("Unknown", SymbolType::Unknown);
    type.Value("Rock", SymbolType::Rock);
    type.Value("Paper", SymbolType::Paper);
    type.Value("Scissors", SymbolType::Scissors);
}

} // namespace Kwex::Valdor
