#pragma once
#include "engine/base/Type.h"
#include "framework/Tamber.h"

namespace Kwex::Tamber::ReflectionExtensions {

void AssertForbiddenMethods(const Shared& object, const Type& base, const std::vector<std::string>& names);

/// Throws where the object's class, or one between it and Base, lets content call a method of one of these names.
template <std::derived_from<Shared> Base>
void AssertForbiddenMethods(const Base& object, const std::vector<std::string>& names)
{
    AssertForbiddenMethods(object, TypeOf<Base>(), names);
}

} // namespace Kwex::Tamber::ReflectionExtensions
