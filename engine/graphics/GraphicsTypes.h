/*
 * Declares the call that enters the graphics types in a registry.
 */
#pragma once

namespace Orbis {

class TypeRegistry;

void AddGraphicsTypes(TypeRegistry& types);

} // namespace Orbis
