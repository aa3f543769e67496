#pragma once
#include "game/Valdor.h"

namespace Orbis {
template <class T>
class TypeBuilder;
}

namespace Kwex::Valdor {

enum class DeathType { Fall, Shocked, Piston, PlayerCaptured };
void Describe(TypeBuilder<DeathType>& type);

} // namespace Kwex::Valdor
