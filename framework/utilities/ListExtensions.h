#pragma once
#include "engine/base/Checked.h"
#include "engine/base/Random.h"
#include "framework/Tamber.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

#include <vector>

/// The chance in these is the engine's unseeded one: not for what all clients of a round must agree on.
namespace Kwex::Tamber::ListExtensions {

/// "1, 2, 3", or "empty".
std::string Print(const auto& list)
{
    return std::empty(list) ? "empty" : fmt::format("{}", fmt::join(list, ", "));
}

/// Throws for an empty list.
auto& RandomElement(auto& list)
{
    return At(list, Random::Range(0, static_cast<int>(std::size(list))));
}

void ShuffleInPlace(auto& list)
{
    for (int last = static_cast<int>(std::size(list)) - 1; last > 0; last--)
        std::iter_swap(std::begin(list) + last, std::begin(list) + Random::Range(0, last + 1));
}

/// A shuffled copy.
auto Shuffle(const auto& sequence)
{
    std::vector shuffled(std::begin(sequence), std::end(sequence));
    ShuffleInPlace(shuffled);
    return shuffled;
}

} // namespace Kwex::Tamber::ListExtensions
