#include "engine/platform/Allocator.h"

#include <malloc.h>

namespace Orbis {

void Allocator::KeepFreedMemory()
{
    constexpr int largestBlock = 32 << 20; // the highest limit that it would ever choose by itself
    mallopt(M_MMAP_THRESHOLD, largestBlock);
    mallopt(M_TRIM_THRESHOLD, 2 * largestBlock);
}

void Allocator::GiveBackFreedMemory()
{
    malloc_trim(0);
}

} // namespace Orbis
