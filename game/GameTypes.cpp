/*
 * Fills one registry with the types of the framework, then of the shell, then of the domain.
 */
#include "game/GameTypes.h"

#include "engine/base/TypeRegistry.h"
#include "framework/FrameworkTypes.h"
#include "game/application/ShellTypes.h"
#include "game/domain/DomainTypes.h"

namespace Kwex::Valdor {

void AddGameTypes(Orbis::TypeRegistry& types)
{
    Tamber::AddFrameworkTypes(types);
    AddShellTypes(types);
    AddDomainTypes(types);
}

} // namespace Kwex::Valdor
