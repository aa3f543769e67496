#pragma once

namespace Orbis {
class TypeRegistry;
}

namespace Kwex::Valdor {

/// The classes of the game and of the framework below it that scene files and authored records may name.
void AddGameTypes(Orbis::TypeRegistry& types);

} // namespace Kwex::Valdor
