#pragma once

namespace Orbis {

class TypeRegistry;

/// The engine's classes that scene files may name.
void AddEngineTypes(TypeRegistry& types);

} // namespace Orbis
