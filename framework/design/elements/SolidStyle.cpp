/*
 * Turns a style's text into box and colour presets: Find looks them up among the design presets
 * and the theme, and Read makes a failed lookup an error at the style's place.
 */
#include "framework/design/elements/SolidStyle.h"

#include "engine/canvas/Theme.h"
#include "framework/design/presets/DesignSystemManager.h"

namespace Kwex::Tamber {

std::optional<SolidStyle> SolidStyle::Find(std::string_view style)
{
    const DesignSystemManager& manager = DesignSystemManager::Current();
    // "button mint" gives "button"; without a space the whole text is the shape.
    const std::string shape(style.substr(0, style.find(' ')));
    // A box with a fill of its own has it as a colour of its name.
    const bool hasOwnFill = shape == style && manager.HasPreset<ColorComponentParameters>(shape);
    const std::string colour(hasOwnFill ? style : Theme::Current().RoleOf(style));
    // The colour may be a preset's name or a text that Colour can parse.
    const bool isColour = manager.HasPreset<ColorComponentParameters>(colour) || Colour::Parse(colour);
    if (!manager.HasPreset<SolidComponentParameters>(shape) || !isColour)
        return std::nullopt;

    SolidStyle found{.Solid = DsSolidComponent::OfPreset(shape), .Fill = DsColorComponent::Named(colour)};
    found.Opacity = found.Fill.Instance().GetColor().A;
    // Without a look in the theme, or with an outline width of zero, Outline stays at its default.
    if (const std::optional<BoxStyle> look = Theme::Current().FindBox(shape); look && look->OutlineWidth > 0)
        found.Outline = DsColorComponent::OfColour(look->Outline);
    return found;
}

SolidStyle SolidStyle::Read(const Authored& style)
{
    const std::optional<SolidStyle> found = Find(style.Text());
    if (!found)
        style.Fail("a box of the theme and a colour, as \"button mint\"");
    return *found;
}

} // namespace Kwex::Tamber
