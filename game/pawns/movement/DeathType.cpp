#include "game/pawns/movement/DeathType.h"

#include "engine/base/TypeBuilder.h"

namespace Kwex::Valdor {

void Describe(TypeBuilder<DeathType>& type)
{
    type.Name("Kwex.Valdor.DeathType");
    type.Value("Fall", DeathType::Fall);
    type.Value("Shocked", DeathType::Shocked);
    type.Value("Piston", DeathType::Piston);
    type.Value("PlayerCaptured", DeathType::PlayerCaptured);
}

} // namespace Kwex::Valdor
