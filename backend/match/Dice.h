#pragma once

#include <algorithm>
#include <random>

namespace Kwex::Backend {

/// A source of chance that one seed repeats, whatever else draws meanwhile.
class Dice {
public:
    explicit Dice(std::uint32_t seed = 0) : Engine(seed) {}

    std::uint32_t Next() { return static_cast<std::uint32_t>(Engine()); }
    /// From 0 up to, and without, the count.
    int Below(std::ptrdiff_t count) { return std::uniform_int_distribution(0, static_cast<int>(count) - 1)(Engine); }
    double Between(double lowest, double highest) { return std::uniform_real_distribution(lowest, highest)(Engine); }

    template <class List>
    const auto& Pick(const List& list)
    {
        return list.at(Below(std::ssize(list)));
    }

    template <class List>
    void Shuffle(List& list)
    {
        std::ranges::shuffle(list, Engine);
    }

private:
    std::mt19937 Engine;
};

} // namespace Kwex::Backend
