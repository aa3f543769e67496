#pragma once
#include <cstddef>

namespace Orbis {

/// How often this thread has called operator new so far.
std::size_t AllocationCount();

} // namespace Orbis
