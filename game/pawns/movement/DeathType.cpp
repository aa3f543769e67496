#include "game/pawns/movement/DeathType.h"

#include "engine/base/TypeBuilder.h"

namespace Kwex::Valdor {

void Describe(TypeBuilder<DeathType>& type)
{
    type.Name("Kwex.Valdor.DeathType");
    type.Value<DeathType::Fall>();
    type.Value<DeathType::Shocked>();
    type.Value<DeathType::Piston>();
    type.Value<DeathType::PlayerCaptured>();
}

} // namespace Kwex::Valdor
