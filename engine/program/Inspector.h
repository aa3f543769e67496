#pragma once
#include <string>

// The developers' view, as text.
namespace Orbis {

class SceneObject;
struct Type;

/// A described value on one line.
std::string Inspect(const Type& type, const void* value);

/// The object and all below it: a line for each object, and one for each component with the members that differ from a
/// new one's.
std::string Inspect(const SceneObject& object);

/// How many objects, waiting tasks and other things are alive, on one line.
std::string InspectCensus();

/// All scenes, then the census.
std::string InspectEngine();

} // namespace Orbis
