#pragma once
#include "engine/base/Maths.h"

#include <glm/gtc/type_precision.hpp>

#include <cstdint>
#include <span>
#include <string>
#include <vector>

namespace Orbis {

/// Red, green, blue and alpha in a byte each.
using PackedColour = glm::u8vec4;

/// Pixels in memory. As on the screen and in textures, (0, 0) is the lower left corner. Colours are not multiplied by alpha.
/// A plain value, which any thread may work on.
class Picture {
public:
    /// What every device can hold in one texture. Larger files are refused before anything is allocated for them.
    static constexpr int LongestSide = 8192;

    Picture() = default;
    Picture(int width, int height, PackedColour fill = PackedColour(0));

    /// Reads PNG or JPEG. Throws DataError, whose text begins with `name` and gives the reason.
    static Picture Decode(std::string_view bytes, const std::string& name);
    /// How often the calling thread has done so; for tests and figures.
    static int DecodedOnThisThread();
    std::string ToPng() const;

    int Width() const { return Columns; }
    int Height() const { return Rows; }
    bool IsEmpty() const { return Data.empty(); }

    PackedColour& At(int x, int y) { return Data[IndexOf(x, y)]; }
    PackedColour At(int x, int y) const { return Data[IndexOf(x, y)]; }

    /// Row by row from the bottom.
    std::span<PackedColour> Pixels() { return Data; }
    std::span<const PackedColour> Pixels() const { return Data; }

    /// To and from the form that textures hold.
    void MultiplyByAlpha();
    void DivideByAlpha();

private:
    std::size_t IndexOf(int x, int y) const;

    int Columns = 0;
    int Rows = 0;
    std::vector<PackedColour> Data;
};

} // namespace Orbis
