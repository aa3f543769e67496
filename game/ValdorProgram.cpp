/*
 * Adds the game's types to the running engine's registry.
 */
#include "game/ValdorProgram.h"

#include "engine/host/Engine.h"
#include "game/GameTypes.h"

namespace Kwex::Valdor {

void ValdorProgram::Prepare()
{
    AddGameTypes(Orbis::Engine::Current().Types);
}

} // namespace Kwex::Valdor
