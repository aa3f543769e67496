#pragma once

namespace Orbis {
class TypeRegistry;
}

namespace Kwex::Tamber {

/// The managers, scene bases and canvas helpers that scene files may name.
void AddApplicationTypes(Orbis::TypeRegistry& types);

} // namespace Kwex::Tamber
