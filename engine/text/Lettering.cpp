/*
 * Keeps a label's marked text, font and style, and brings its glyphs up to date in two late
 * stages. The setters of text, font and style call MarkLettering, which voids both stages; Shaped
 * then makes the glyphs, and UpdateNow places them in the rectangle. Another rectangle repeats the
 * second stage alone. Colour takes no part in this: the derived class holds it, and GroundColour
 * remembers the one taken from the ground, so that FollowsGround can tell it from one set by hand.
 */
#include "engine/text/Lettering.h"

#include "engine/base/TypeBuilder.h"
#include "engine/canvas/Theme.h"
#include "engine/text/ThemeText.h"
#include "engine/text/Typesetter.h"

namespace Orbis {

void Lettering::Describe(TypeBuilder<Lettering>& type)
{
    type.Name("Orbis.Lettering");
    type.Shorthand({"Style"}, &Lettering::ReadStyle);
    type.Member("Text", &Lettering::Marked);
    type.Member("Font", &Lettering::OwnFont);
    type.Member("GroundColour", &Lettering::GroundColour);
    type.Member("Size", &Lettering::Size);
    type.Member("SmallestSize", &Lettering::SmallestSize);
    type.Member("Alignment", &Lettering::Alignment);
    type.Member("Wraps", &Lettering::Wraps);
    type.Member("Overflow", &Lettering::Overflow);
    type.Member("LineHeight", &Lettering::LineHeight);
    type.Member("CharacterSpacing", &Lettering::CharacterSpacing);
    type.Member("WordSpacing", &Lettering::WordSpacing);
    type.Member("LineSpacing", &Lettering::LineSpacing);
    type.Member("ParagraphSpacing", &Lettering::ParagraphSpacing);
    type.Member("Bold", &Lettering::Bold);
    type.Member("Italic", &Lettering::Italic);
    type.Member("Underline", &Lettering::Underline);
    type.Member("StrikeThrough", &Lettering::StrikeThrough);
    type.Member("Case", &Lettering::Case);
    type.Member("EvenDigits", &Lettering::EvenDigits);
    type.Member("ReadsMarkup", &Lettering::ReadsMarkup);
    type.Member("OutlineColour", &Lettering::OutlineColour);
    type.Member("OutlineWidth", &Lettering::OutlineWidth);
    type.Member("ShadowColour", &Lettering::ShadowColour);
    type.Member("ShadowDown", &Lettering::ShadowDown);
    type.Member("ShadowSoftness", &Lettering::ShadowSoftness);
}

void Lettering::ReadStyle(const Authored& whole)
{
    const Authored name = whole["Style"];
    // Asked here first, so that an unknown name is reported at the member that holds it.
    if (!Theme::Current().FindText(name.Text()))
        name.Fail("a text of the theme");
    SetThemeStyle(name.Text());
    // A colour written beside the style is the label's own and must not count as the ground's.
    if (whole.Has("Colour"))
        GroundColour.reset();
}

void Lettering::SetThemeStyle(std::string_view name)
{
    const TextPreset& preset = Theme::Current().Text(name);
    OwnFont = FontOf(preset);
    TextStyle::operator=(StyleOf(preset, Style()));
    SetColour(preset.ColourOn("paper"));
    // Read back after SetColour, as FollowsGround compares with what GetColour returns. A preset
    // with a fill of its own follows no ground.
    GroundColour = preset.Fill ? std::nullopt : std::optional(GetColour());
    MarkLettering();
}

void Lettering::FollowGround(std::string_view ground)
{
    if (const std::optional<Colour> colour = Theme::Current().FindColour(std::string(ground) + ".on")) {
        GroundColour = colour;
        // The label's alpha stays, so a faded label remains faded on its new ground. Without an
        // ".on" colour in the theme nothing changes.
        SetColour(colour->WithAlpha(GetColour().A));
    }
}

void Lettering::SetText(std::string_view text)
{
    if (text == Marked)
        return;
    Marked = text;
    MarkLettering();
}

void Lettering::SetFont(const AssetRef<Font>& font)
{
    if (font == OwnFont)
        return;
    OwnFont = font;
    MarkLettering();
}

void Lettering::SetStyle(const TextStyle& style)
{
    if (style == Style())
        return;
    TextStyle::operator=(style);
    MarkLettering();
}

// Both stages are voided before the hook runs, so a hook that measures at once gets the new text.
void Lettering::MarkLettering()
{
    IsShaped = false;
    ArrangedIn.reset();
    OnLetteringChanged();
}

TextBlock& Lettering::Shaped()
{
    if (!IsShaped) {
        // The block keeps a plain pointer to the font, and UsedFont keeps that font alive until
        // the next shaping. Without a font an empty one stands in.
        UsedFont = OwnFont.Peek() ? OwnFont.Get() : MakeRef<Font>();
        Block.Shape(Marked, Style(), *UsedFont, Typesetter::Current().Shaper);
        IsShaped = true;
    }
    return Block;
}

const TextBlock& Lettering::UpdateNow()
{
    // After MarkLettering ArrangedIn is empty and so differs from any rectangle.
    if (const Rect area = TextArea(); ArrangedIn != area) {
        Shaped().Arrange(area);
        ArrangedIn = area;
    }
    return Block;
}

} // namespace Orbis
