/*
 * Fills a table of 55 cells from the seed, then makes a draw by subtracting one cell from another
 * and storing the result back. Ranged and fractional draws all rest on Next(), so the number and
 * order of calls decide what comes later.
 */
#include "game/modes/common/seeds/SeededRandom.h"

#include "engine/base/Errors.h"

#include <cstdlib>
#include <limits>

namespace Kwex::Valdor {
namespace {

constexpr std::int32_t Modulus = std::numeric_limits<std::int32_t>::max();

/// With large seeds these overflow, and must do so alike everywhere.
constexpr std::int32_t WrappedDifference(std::int32_t a, std::int32_t b)
{
    return static_cast<std::int32_t>(static_cast<std::uint32_t>(a) - static_cast<std::uint32_t>(b));
}

constexpr std::int32_t Lifted(std::int32_t value)
{
    return value < 0 ? value + Modulus : value;
}

} // namespace

SeededRandom::SeededRandom(std::int32_t seed)
{
    constexpr std::int32_t GoldenDigits = 161803398;

    // std::abs can't represent the result for the lowest seed, which therefore counts as Modulus.
    const std::int32_t size = seed == std::numeric_limits<std::int32_t>::min() ? Modulus : std::abs(seed);
    std::int32_t last = WrappedDifference(GoldenDigits, size);
    std::int32_t next = 1;
    Cells[CellCount] = last;
    for (int i = 1; i < CellCount; i++) {
        // As 21 and 55 share no factor, this reaches cells 1 to 54 once each: 21, 42, 8, 29 and so
        // on.
        std::int32_t& cell = Cells[21 * i % CellCount];
        cell = next;
        next = Lifted(WrappedDifference(last, next));
        last = cell;
    }
    for (int round = 0; round < 4; round++)
        for (int i = 1; i <= CellCount; i++)
            Cells[i] = Lifted(WrappedDifference(Cells[i], Cells[1 + (i + 30) % CellCount]));
}

std::int32_t SeededRandom::Next()
{
    Near = Near % CellCount + 1;
    Far = Far % CellCount + 1;
    const std::int32_t difference = WrappedDifference(Cells[Near], Cells[Far]);
    // Modulus itself would make NextDouble return 1, so it is lowered by one. A difference of -1
    // becomes 2147483646.
    return Cells[Near] = Lifted(difference == Modulus ? Modulus - 1 : difference);
}

std::int32_t SeededRandom::Next(std::int32_t top)
{
    return Next(0, top);
}

std::int32_t SeededRandom::Next(std::int32_t lowest, std::int32_t top)
{
    if (top < lowest)
        throw Orbis::ArgumentError("The top of a range must not be below its bottom.");
    // In 64 bits, as the full int range spans 4294967295.
    const std::int64_t range = std::int64_t(top) - lowest;
    const double fraction = range <= Modulus ? NextDouble() : NextWideFraction();
    return static_cast<std::int32_t>(static_cast<std::int64_t>(fraction * double(range)) + lowest);
}

double SeededRandom::NextDouble()
{
    return Next() * (1.0 / Modulus);
}

/// One draw has too few values for a range of more than 31 bits: a second gives the sign.
double SeededRandom::NextWideFraction()
{
    // The size must be drawn before the sign. The shifted sum runs from 0 to 2 * Modulus - 2, so
    // the fraction stays below 1.
    const double size = Next();
    const double drawn = Next() % 2 == 0 ? -size : size;
    return (drawn + (Modulus - 1)) / (2.0 * Modulus - 1);
}

} // namespace Kwex::Valdor
