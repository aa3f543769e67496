#pragma once

namespace Orbis {
class TypeRegistry;
}

namespace Kwex::Tamber {

/// The framework's classes that scene files and authored records may name.
void AddFrameworkTypes(Orbis::TypeRegistry& types);

} // namespace Kwex::Tamber
