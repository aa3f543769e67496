#pragma once
#include "engine/base/Guid.h"
#include "framework/Tamber.h"

namespace Kwex::Tamber::GuidExtensions {

/// The identifier of stored records of which there is only one.
inline constexpr Guid One{{0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 1}};

/// Version 5 of RFC 4122: the same for the same namespace and name. Throws if either is empty.
Guid CreateNameBasedGuidV5(Guid namespaceId, std::string_view name);

} // namespace Kwex::Tamber::GuidExtensions
