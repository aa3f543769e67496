#include "benchmarks/support/Allocations.h"

#include <cstdlib>
#include <new>

static thread_local std::size_t Count = 0;

std::size_t Orbis::AllocationCount()
{
    return Count;
}

// The forms for arrays and those that don't throw all lead here.
void* operator new(std::size_t size)
{
    ++Count;
    if (void* const memory = std::malloc(size ? size : 1))
        return memory;
    throw std::bad_alloc();
}

void operator delete(void* memory) noexcept
{
    std::free(memory);
}

void operator delete(void* memory, std::size_t) noexcept
{
    std::free(memory);
}
