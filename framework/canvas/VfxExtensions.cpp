/*
 * Fades sprites and materials by swapping only the alpha of a colour they already have, and gives
 * a sine easing curve.
 */
#include "framework/canvas/VfxExtensions.h"

#include "engine/graphics/Material.h"
#include "engine/graphics/SpriteRenderer.h"

#include <cmath>
#include <numbers>

namespace Kwex::Tamber {

void SetAlpha(SpriteRenderer& renderer, float alpha)
{
    renderer.Colour = renderer.Colour.WithAlpha(alpha);
}

void SetAlpha(Material& material, float alpha)
{
    material.SetMainColour(material.MainColour().WithAlpha(alpha));
}

void SetAlpha(Material& material, ShaderWord channel, float alpha)
{
    material.SetColour(channel, material.GetColour(channel).WithAlpha(alpha));
}

// Rises fast and then flattens: 0 gives 0, 0.5 about 0.71, 1 gives 1. Nothing clamps x, so past 1
// it falls again.
float GetEaseOutSineNumber(float x)
{
    return std::sin(x * std::numbers::pi_v<float> / 2);
}

} // namespace Kwex::Tamber
