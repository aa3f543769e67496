#pragma once
#include "engine/base/Type.h"
#include "game/Valdor.h"
#include "realtime/entities/BaseComponent.h"

namespace Kwex::Valdor {

/// The name of an entity's component, and the members that its own class declares. Only the tools read these, so they stand here
/// and not with the classes. One that has no line yet is "(not described)".
const Type& DescriptionOf(const Realtime::BaseComponent& component);

} // namespace Kwex::Valdor
