/*
 * Starts tweens of the colours and numbers of sprites, world labels and materials. A sprite's
 * colour is a public member and is written in place; labels and materials go through their
 * methods.
 */
#include "engine/animation/PictureTweens.h"

#include "engine/graphics/Material.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/text/WorldLabel.h"

namespace Orbis {

Tween TweenAlpha(SpriteRenderer& sprite, float end, float seconds)
{
    return TweenValue(sprite, sprite.Colour.A, end, seconds);
}

// Writes the alpha as well, so a TweenAlpha on the same sprite at the same time competes with it.
Tween TweenColour(SpriteRenderer& sprite, Colour end, float seconds)
{
    return TweenValue(sprite, sprite.Colour, end, seconds);
}

Tween TweenAlpha(WorldLabel& label, float end, float seconds)
{
    const auto get = [&label] { return label.GetColour().A; };
    return Tween::To(label, get, std::bind_front(&WorldLabel::SetAlpha, &label), end, seconds);
}

Tween TweenColour(WorldLabel& label, Colour end, float seconds)
{
    return TweenProperty(label, &WorldLabel::GetColour, &WorldLabel::SetColour, end, seconds);
}

Tween TweenFloat(TweenOwner owner, Ref<Material> material, ShaderWord name, float end, float seconds)
{
    // Both functions hold their own Ref to the material, because the owner that the tween is tied
    // to is another object.
    const auto set = [material, name](float value) { material->SetFloat(name, value); };
    return Tween::To(owner, [material, name] { return material->GetFloat(name); }, set, end, seconds);
}

Tween TweenColour(TweenOwner owner, Ref<Material> material, ShaderWord name, Colour end, float seconds)
{
    const auto set = [material, name](Colour value) { material->SetColour(name, value); };
    return Tween::To(owner, [material, name] { return material->GetColour(name); }, set, end, seconds);
}

} // namespace Orbis
