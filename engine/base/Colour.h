#pragma once
#include "engine/base/Maths.h"

#include <glm/gtc/type_precision.hpp>

#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <string_view>

namespace Orbis {

template <class T>
class TypeBuilder;

/// sRGB and opacity, each from 0 to 1. Files write "#RRGGBB", "#RRGGBBAA", three or four numbers, or a name of the
/// palette, which may be followed by an opacity: "night 0.4".
struct Colour {
    using Palette = std::function<std::optional<Colour>(std::string_view name)>;

    static void Describe(TypeBuilder<Colour>& type);

    float R = 1;
    float G = 1;
    float B = 1;
    float A = 1;

    static constexpr Colour White() { return {}; }
    static constexpr Colour Black() { return {0, 0, 0, 1}; }
    static constexpr Colour Clear() { return {0, 0, 0, 0}; }
    static constexpr Colour FromHex(std::uint32_t rgb, float alpha = 1)
    {
        return {float(rgb >> 16 & 255) / 255, float(rgb >> 8 & 255) / 255, float(rgb & 255) / 255, alpha};
    }
    static Colour FromVector(Vector4 rgba) { return {rgba.r, rgba.g, rgba.b, rgba.a}; }
    static std::optional<Colour> Parse(std::string_view text);

    /// Who knows the colours' names. Returns the former one.
    static Palette SetPalette(Palette palette);

    Vector4 ToVector() const { return {R, G, B, A}; }
    glm::u8vec4 ToBytes() const { return {ToByte(R), ToByte(G), ToByte(B), ToByte(A)}; }
    std::string ToString() const; // "#RRGGBBAA"

    constexpr Colour WithAlpha(float alpha) const { return {R, G, B, alpha}; }
    constexpr Colour operator*(const Colour& other) const { return {R * other.R, G * other.G, B * other.B, A * other.A}; }
    bool operator==(const Colour&) const = default;

private:
    static std::uint8_t ToByte(float share) { return share > 0 ? std::uint8_t(std::min(share, 1.f) * 255 + 0.5f) : 0; }
};

/// Not clamped: an ease may overshoot.
inline Colour Lerp(const Colour& from, const Colour& to, float share)
{
    return Colour::FromVector(glm::mix(from.ToVector(), to.ToVector(), share));
}

} // namespace Orbis
