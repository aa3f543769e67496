#pragma once
#include <array>
#include <cstdint>

namespace Kwex::Valdor {

/// Numbers that every client draws alike from the same seed, by Knuth's subtractive method. The clients of a round build their
/// obstacles from them, so no bit of this may ever change. A seed and its negative give the same numbers.
class SeededRandom {
public:
    explicit SeededRandom(std::int32_t seed);

    /// From 0 to 2147483646.
    std::int32_t Next();

    // The top never comes, unless it is the bottom. They throw where it is below that.
    std::int32_t Next(std::int32_t top);
    std::int32_t Next(std::int32_t lowest, std::int32_t top);

    /// From 0 up to, but not, 1.
    double NextDouble();

private:
    static constexpr int CellCount = 55;

    double NextWideFraction();

    std::array<std::int32_t, CellCount + 1> Cells{}; // counted from 1
    int Near = 0;
    int Far = 21;
};

} // namespace Kwex::Valdor
