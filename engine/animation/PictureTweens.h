#pragma once

#include "engine/animation/ObjectTweens.h"
#include "engine/graphics/ShaderWord.h"

// Tweens of sprites, labels in the world and materials.
namespace Orbis {

class Material;
class SpriteRenderer;
class WorldLabel;

Tween TweenAlpha(SpriteRenderer& sprite, float end, float seconds);
Tween TweenColour(SpriteRenderer& sprite, Colour end, float seconds);
Tween TweenAlpha(WorldLabel& label, float end, float seconds);
Tween TweenColour(WorldLabel& label, Colour end, float seconds);

/// Give these a material that is the owner's own, such as Drawable::OwnMaterial: a shared one changes for all.
Tween TweenFloat(TweenOwner owner, Ref<Material> material, ShaderWord name, float end, float seconds);
Tween TweenColour(TweenOwner owner, Ref<Material> material, ShaderWord name, Colour end, float seconds);

} // namespace Orbis
