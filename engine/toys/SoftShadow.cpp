/*
 * Lays a picture over a blurred, tinted copy of its own alpha. WithSoftShadow makes room by the
 * margin, gathers the alpha in a buffer as large as the result, blurs that and then mixes it in
 * beneath each pixel. The margin, the drop and the blur all grow with the picture's height.
 */
#include "engine/toys/SoftShadow.h"

#include "engine/base/Colour.h"

#include <algorithm>

namespace Orbis {

namespace {

constexpr Colour ShadowColour = Colour::FromHex(0x1E1B4B, 0.2f);

/// The running mean of `count` values that lie `step` apart.
void BlurLine(float* values, int step, int count, int reach)
{
    // Sums taken beforehand let the values be overwritten in place. Beyond the ends counts as 0,
    // because the divisor stays whole: with a reach of 1, the values 0, 3, 0 become 1, 1, 1.
    std::vector<float> sums{0};
    for (int index = 0; index < count; index++)
        sums.push_back(sums.back() + values[index * step]);
    for (int index = 0; index < count; index++)
        values[index * step]
            = (sums[std::min(index + reach + 1, count)] - sums[std::max(index - reach, 0)]) / float(2 * reach + 1);
}

/// Three rounds of a running mean come close to a bell.
void Blur(std::vector<float>& values, int width, int height, int reach)
{
    for (int round = 0; round < 3; round++) {
        for (int y = 0; y < height; y++)
            BlurLine(&values[y * width], 1, width, reach);
        for (int x = 0; x < width; x++)
            BlurLine(&values[x], width, height, reach);
    }
}

PackedColour OverShadow(PackedColour pixel, float shadow)
{
    const Vector4 above = Vector4(pixel) / 255.0f;
    // An opaque pixel stays as it is, and a clear one under full shadow gets the shadow's colour
    // at alpha 0.2. Where both are clear, alpha is 0 and must not divide.
    const float alpha = above.a + (1 - above.a) * ShadowColour.A * shadow;
    const Vector3 mixed = glm::mix(Vector3(ShadowColour.ToVector()), Vector3(above), alpha > 0 ? above.a / alpha : 0);
    return Colour::FromVector({mixed, alpha}).ToBytes();
}

} // namespace

int SoftShadowMargin(int height)
{
    return std::max(4, height / 8);
}

Picture WithSoftShadow(const Picture& picture)
{
    const int margin = SoftShadowMargin(picture.Height());
    const int drop = std::max(1, picture.Height() / 23);
    Picture result(picture.Width() + 2 * margin, picture.Height() + 2 * margin);
    std::vector<float> shadow(result.Pixels().size());
    for (int y = 0; y < picture.Height(); y++) {
        for (int x = 0; x < picture.Width(); x++) {
            result.At(x + margin, y + margin) = picture.At(x, y);
            // The margin is larger than the drop at any height, so the row can't fall below 0: a
            // height of 240 gives 30 - 10 = 20 for the first.
            shadow[(y + margin - drop) * result.Width() + x + margin] = float(picture.At(x, y).a) / 255;
        }
    }
    Blur(shadow, result.Width(), result.Height(), std::max(1, picture.Height() / 29));
    std::ranges::transform(result.Pixels(), shadow, result.Pixels().begin(), OverShadow);
    return result;
}

} // namespace Orbis
