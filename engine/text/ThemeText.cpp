/*
 * Turns a text preset of the theme into a style and a font reference. What the preset and theme
 * don't set stays as the caller passed it.
 */
#include "engine/text/ThemeText.h"

#include "engine/canvas/Theme.h"

namespace Orbis {

TextStyle StyleOf(const TextPreset& preset, TextStyle style)
{
    style.Size = preset.Size;
    style.SmallestSize = Theme::Current().Numbers()["font"]["smallest"].Number();
    style.LineHeight = preset.Line;
    style.OutlineColour = preset.Outline;
    // A style holds shares of the size: an outline of 2 at size 40 becomes 0.05.
    style.OutlineWidth = preset.OutlineWidth / preset.Size;
    style.ShadowColour = preset.Shadow;
    style.ShadowDown = preset.ShadowDown / preset.Size;
    style.ShadowSoftness = preset.ShadowBlur / preset.Size;
    return style;
}

/// The theme names its weights, and each name is a font.
AssetRef<Font> FontOf(const TextPreset& preset)
{
    const Authored weights = Theme::Current().Numbers()["font"]["weights"];
    // The first name with the preset's weight decides the file.
    for (const auto& [name, number] : weights.Members())
        if (number.Integer() == preset.Weight)
            return AssetRef<Font>("fonts/" + name + ".json");
    weights.Fail("a name for the weight " + std::to_string(preset.Weight));
}

} // namespace Orbis
