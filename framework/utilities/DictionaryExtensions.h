#pragma once
#include "framework/Tamber.h"

#include <ranges>
#include <utility>

namespace Kwex::Tamber::DictionaryExtensions {

/// `for (const auto [element, index] : WithIndex(list))`. The elements are the list's own, which must outlive the loop.
auto WithIndex(auto& list)
{
    const auto pairAt
        = [&list](std::size_t index) { return std::pair<decltype(list[index]), int>(list[index], static_cast<int>(index)); };
    return std::views::iota(std::size_t{0}, std::size(list)) | std::views::transform(pairAt);
}

} // namespace Kwex::Tamber::DictionaryExtensions
