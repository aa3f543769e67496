/*
 * Declares the call that registers the design system's component types.
 */
#pragma once
#include "framework/Tamber.h"

namespace Orbis {
class TypeRegistry;
}

namespace Kwex::Tamber {

void AddDesignTypes(TypeRegistry& types);

} // namespace Kwex::Tamber
