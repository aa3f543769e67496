#pragma once

#include "engine/base/Colour.h"

#include <vector>

namespace Orbis {

template <class T>
class TypeBuilder;

/// The colour's own alpha doesn't count.
struct ColourKey {
    static void Describe(TypeBuilder<ColourKey>& type);

    float Time = 0;
    Orbis::Colour Colour{1, 1, 1, 1};
};

struct AlphaKey {
    static void Describe(TypeBuilder<AlphaKey>& type);

    float Time = 0;
    float Alpha = 1;
};

/// A colour for every time from 0 to 1; the ends hold. Keys stand in rising time. Without colour keys it is white, without
/// alpha keys opaque. Content may write just colours, evenly spread: ["#FFE070", "#FFC52E", "#FF6B6B00"].
struct Gradient {
    static void Describe(TypeBuilder<Gradient>& type);

    /// Colour and alpha of both ends.
    static Gradient Between(Colour from, Colour to);

    Colour Evaluate(float time) const;

    std::vector<ColourKey> Colours;
    std::vector<AlphaKey> Alphas;
    bool IsStepped = false; ///< keeps a key's value until the next, as a palette does
};

} // namespace Orbis
