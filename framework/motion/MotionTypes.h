#pragma once

namespace Orbis {
class TypeRegistry;
}

namespace Kwex::Tamber {

/// The animators that scene files may name.
void AddMotionTypes(Orbis::TypeRegistry& types);

} // namespace Kwex::Tamber
