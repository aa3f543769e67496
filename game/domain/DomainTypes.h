#pragma once

namespace Orbis {
class TypeRegistry;
}

namespace Kwex::Valdor {

/// The records that are stored on the device.
void AddDomainTypes(Orbis::TypeRegistry& types);

} // namespace Kwex::Valdor
