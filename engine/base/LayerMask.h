#pragma once
#include <cstdint>

namespace Orbis {

template <class T>
class TypeBuilder;

/// A set of the object layers 0 to 31. Files write a list of layers, such as [0, "Ground"], or "All".
struct LayerMask {
    static void Describe(TypeBuilder<LayerMask>& type);

    static constexpr LayerMask All() { return {~0u}; }
    static constexpr LayerMask Only(int layer) { return {layer >= 0 && layer < 32 ? 1u << layer : 0}; }

    constexpr bool Has(int layer) const { return (Bits & Only(layer).Bits) != 0; }
    constexpr LayerMask operator|(LayerMask other) const { return {Bits | other.Bits}; }
    constexpr LayerMask operator~() const { return {~Bits}; }
    bool operator==(const LayerMask&) const = default;

    std::uint32_t Bits = 0;
};

} // namespace Orbis
