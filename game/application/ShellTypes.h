#pragma once

namespace Orbis {
class TypeRegistry;
}

namespace Kwex::Valdor {

/// The start scene's components, the overlays that belong to no one screen, and the widgets that all screens use.
void AddShellTypes(Orbis::TypeRegistry& types);

} // namespace Kwex::Valdor
