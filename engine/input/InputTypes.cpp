#include "engine/input/InputTypes.h"

#include "engine/base/TypeRegistry.h"
#include "engine/input/EventSystem.h"
#include "engine/input/InputAction.h"
#include "engine/input/InputActions.h"

namespace Orbis {

void AddInputTypes(TypeRegistry& types)
{
    types.Add<EventSystem, InputAction, InputActions>();
}

} // namespace Orbis
