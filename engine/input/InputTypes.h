#pragma once

namespace Orbis {

class TypeRegistry;

void AddInputTypes(TypeRegistry& types);

} // namespace Orbis
