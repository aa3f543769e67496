/*
 * Declares the call that enters the canvas components in a TypeRegistry.
 */
#pragma once

namespace Orbis {

class TypeRegistry;

void AddCanvasTypes(TypeRegistry& types);

} // namespace Orbis
