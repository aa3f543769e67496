/*
 * Declares the one call that registers the keyboard's types.
 */
#pragma once
#include "framework/Tamber.h"

namespace Orbis {
class TypeRegistry;
}

namespace Kwex::Tamber {

void AddKeyboardTypes(TypeRegistry& types);

} // namespace Kwex::Tamber
