/*
 * Declares the one call that registers the text types.
 */
#pragma once

namespace Orbis {

class TypeRegistry;

void AddTextTypes(TypeRegistry& types);

} // namespace Orbis
