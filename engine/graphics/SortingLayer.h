#pragma once
#include <compare>

namespace Orbis {

template <class T>
class TypeBuilder;

/// From the bottom to the top. The number is the layer's id.
enum class SortingLayer { Default, UI, Onboarding };

void Describe(TypeBuilder<SortingLayer>& type);

/// Where a transparent thing comes in the drawing: by layer, then by order.
struct Sorting {
    SortingLayer Layer = SortingLayer::Default;
    int Order = 0;
    int OrderInGroup = 0; // its own, where a sorting group gives the other two

    auto operator<=>(const Sorting&) const = default;
};

} // namespace Orbis
