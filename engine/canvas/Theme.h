#pragma once
#include "engine/base/Authored.h"
#include "engine/canvas/BoxStyle.h"
#include "engine/host/System.h"

#include <map>

namespace Orbis {

/// A kind of text of the theme. Lengths are canvas units.
struct TextPreset {
    float Size = 24;
    int Weight = 600;
    float Line = 1;             // the height of a line, in sizes
    std::optional<Colour> Fill; // none: whatever is written on the ground's colour
    Colour Outline = Colour::Clear();
    float OutlineWidth = 0;
    Colour Shadow = Colour::Clear();
    float ShadowDown = 0;
    float ShadowBlur = 0;

    /// On a ground of the theme's colours, as "pink".
    Colour ColourOn(std::string_view ground) const;
};

/// The colours, boxes and texts of `content/theme.json` by name, in units of 1/720 of the screen's short side.
class Theme final : public System {
public:
    Theme();

    static const Theme& Current();

    /// The strength of the light along the upper edge of buttons.
    static constexpr float Shine = 0.55f;
    /// The share of a lit box's height, from the top, over which its light tone runs into its colour.
    static constexpr float LitShare = 0.62f;

    /// The tones of a colour that has none of its own.
    static Colour Lighter(Colour colour);
    Colour Darker(Colour colour) const;

    /// "mint", its tones "mint.light", "mint.dark" and "mint.on" (what is written on it); a screen's "shop.top"; a rarity's
    /// "epic.light".
    std::optional<Colour> FindColour(std::string_view name) const;

    /// A preset and a colour, as "button pink"; without a colour it is paper. The preset "plain" is the mere colour.
    std::optional<BoxStyle> FindBox(std::string_view style) const;
    /// The colour that a box's style stands for.
    std::string_view RoleOf(std::string_view style) const;

    const TextPreset* FindText(std::string_view name) const;
    /// Throws NotFoundError.
    const TextPreset& Text(std::string_view name) const;

    /// The whole file, for what else it holds: fonts, spacing, motion.
    const Authored& Numbers() const { return File; }

private:
    template <class T>
    using Named = std::map<std::string, T, std::less<>>;

    struct BoxPreset {
        BoxStyle Look;
        bool HasOwnFill = false;
        std::string Role = "paper";
    };

    void ReadColours();
    Colour ReadColour(const Authored& text) const;
    BoxPreset ReadBox(const Authored& box) const;
    TextPreset ReadText(const Authored& text) const;

    Authored File;
    Named<Colour> Colours;
    Named<BoxPreset> Boxes;
    Named<TextPreset> Texts;
};

} // namespace Orbis
