#pragma once
#include "engine/graphics/ShaderWord.h"
#include "framework/Tamber.h"

namespace Orbis {
class Material;
class SpriteRenderer;
} // namespace Orbis

namespace Kwex::Tamber {

// Red, green and blue stay. Images and labels have a SetAlpha of their own.
void SetAlpha(SpriteRenderer& renderer, float alpha);
void SetAlpha(Material& material, float alpha);
void SetAlpha(Material& material, ShaderWord channel, float alpha);

float GetEaseOutSineNumber(float x);

} // namespace Kwex::Tamber
