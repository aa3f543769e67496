/*
 * Draws numbers and points from one counter for the whole process. All of them go through Next, so
 * after Restart the same calls in the same order give the same results.
 */
#include "engine/base/Random.h"

#include <atomic>
#include <cstdint>
#include <random>

namespace Orbis::Random {

static std::atomic<std::uint64_t> State{std::random_device()()};

/// SplitMix64: its state is a counter, so threads share it without a lock.
static std::uint32_t Next()
{
    std::uint64_t bits = State.fetch_add(0x9E3779B97F4A7C15, std::memory_order_relaxed);
    bits = (bits ^ bits >> 30) * 0xBF58476D1CE4E5B9;
    bits = (bits ^ bits >> 27) * 0x94D049BB133111EB;
    return static_cast<std::uint32_t>((bits ^ bits >> 31) >> 32);
}

float Range(float lowest, float highest)
{
    // 24 bits, which a float holds exactly; 0 gives the lowest and 0xFFFFFF the highest.
    return std::lerp(lowest, highest, static_cast<float>(Next() >> 8) / 0xFFFFFF);
}

int Range(int lowest, int top)
{
    // A double, as the difference may overflow int. From 3 to 7, a draw of 0x80000000 gives 3 + 4
    // / 2 = 5.
    const double width = static_cast<double>(top) - lowest;
    return static_cast<int>(lowest + static_cast<std::int64_t>(width * Next() / 0x1p32));
}

template <class Point>
static Point WithinOneOfTheOrigin()
{
    Point point;
    do {
        for (int axis = 0; axis < Point::length(); axis++)
            point[axis] = Range(-1.f, 1.f);
    } while (glm::dot(point, point) > 1);
    return point;
}

Vector2 InUnitCircle()
{
    return WithinOneOfTheOrigin<Vector2>();
}

Vector3 InUnitSphere()
{
    return WithinOneOfTheOrigin<Vector3>();
}

void Restart(unsigned seed)
{
    State = seed;
}

} // namespace Orbis::Random
