/*
 * Turns a TextStyle into a record of text settings and back, registers the record's fields by name
 * and blends the lengths of two records. `Of` reads a style into a record, and `AppliedTo` lays a
 * record over a style. The record splits the style's letter case into a flag and a choice, so both
 * directions have to agree on that split. The font only goes in: `AppliedTo` hands back neither
 * font nor material.
 */
#include "framework/design/presets/TextComponentParameters.h"

#include "engine/graphics/Material.h"
#include "engine/text/Font.h"

#include <fmt/format.h>

namespace Kwex::Tamber {

// LetterCase::AsWritten has no counterpart here; the record expresses it by a false
// ForceStyleCaps, which `AppliedTo` tests before it calls this.
static LetterCase CaseOf(FontStyleCaps caps)
{
    switch (caps) {
    case FontStyleCaps::LowerCase:
        return LetterCase::Lower;
    case FontStyleCaps::UpperCase:
        return LetterCase::Upper;
    case FontStyleCaps::SmallCap:
        return LetterCase::SmallCaps;
    }
    // Reached only by a value outside the three enumerators, such as a number cast to the enum.
    // The message names the field that held it.
    throw ArgumentError("SelectedFontStyleCaps");
}

void Describe(TypeBuilder<FontStyleCaps>& type)
{
    type.Name("Kwex.Tamber.Kelto.DesignSystem.Core.Config.Components.Parameters.FontStyleCaps");
    type.Value<FontStyleCaps::LowerCase>();
    type.Value<FontStyleCaps::UpperCase>();
    type.Value<FontStyleCaps::SmallCap>();
}

void TextComponentParameters::Describe(TypeBuilder<TextComponentParameters>& type)
{
    // The strings are independent of the C++ identifiers: renaming a field in the struct leaves
    // its registered name as it was until the string is changed too.
    type.Name("Kwex.Tamber.Kelto.DesignSystem.Core.Config.Components.Parameters.TextComponentParameters");
    type.Member("MinSize", &TextComponentParameters::MinSize);
    type.Member("MaxSize", &TextComponentParameters::MaxSize);
    type.Member("CharacterSpacing", &TextComponentParameters::CharacterSpacing);
    type.Member("WordSpacing", &TextComponentParameters::WordSpacing);
    type.Member("ParagraphSpacing", &TextComponentParameters::ParagraphSpacing);
    type.Member("LineSpacing", &TextComponentParameters::LineSpacing);
    type.Member("Underline", &TextComponentParameters::Underline);
    type.Member("StrikeThrough", &TextComponentParameters::StrikeThrough);
    type.Member("Bold", &TextComponentParameters::Bold);
    type.Member("Italic", &TextComponentParameters::Italic);
    type.Member("ForceStyleCaps", &TextComponentParameters::ForceStyleCaps);
    type.Member("SelectedFontStyleCaps", &TextComponentParameters::SelectedFontStyleCaps);
    type.Member("Material", &TextComponentParameters::Material);
    type.Member("FontAsset", &TextComponentParameters::FontAsset);
    type.Member("LineHeight", &TextComponentParameters::LineHeight);
    type.Member("OutlineColour", &TextComponentParameters::OutlineColour);
    type.Member("OutlineWidth", &TextComponentParameters::OutlineWidth);
    type.Member("ShadowColour", &TextComponentParameters::ShadowColour);
    type.Member("ShadowDown", &TextComponentParameters::ShadowDown);
    type.Member("ShadowSoftness", &TextComponentParameters::ShadowSoftness);
}

// Two fields carry the case: AsWritten becomes false with LowerCase, while Lower becomes true with
// LowerCase, so only the flag tells them apart. Material stays at its default, since a TextStyle
// is not asked for one.
TextComponentParameters TextComponentParameters::Of(const TextStyle& style, AssetRef<Font> font)
{
    using enum FontStyleCaps;
    // Designated initialisers must follow the order of declaration, so moving a field in the
    // struct means moving its line here.
    return {
        .MinSize = style.SmallestSize,
        .MaxSize = style.Size,
        .CharacterSpacing = style.CharacterSpacing,
        .WordSpacing = style.WordSpacing,
        .ParagraphSpacing = style.ParagraphSpacing,
        .LineSpacing = style.LineSpacing,
        .Underline = style.Underline,
        .StrikeThrough = style.StrikeThrough,
        .Bold = style.Bold,
        .Italic = style.Italic,
        .ForceStyleCaps = style.Case != LetterCase::AsWritten,
        .SelectedFontStyleCaps = style.Case == LetterCase::Upper ? UpperCase
            : style.Case == LetterCase::SmallCaps                ? SmallCap
                                                                 : LowerCase,
        .FontAsset = std::move(font),
        .LineHeight = style.LineHeight,
        .OutlineColour = style.OutlineColour,
        .OutlineWidth = style.OutlineWidth,
        .ShadowColour = style.ShadowColour,
        .ShadowDown = style.ShadowDown,
        .ShadowSoftness = style.ShadowSoftness,
    };
}

// Works on its own copy, so the caller's style stays as it was and fields that are not assigned
// below pass through.
TextStyle TextComponentParameters::AppliedTo(TextStyle style) const
{
    // The floor makes the round trip inexact: a style with SmallestSize 0 goes through `Of` as
    // MinSize 0 and comes back as 1.
    style.SmallestSize = std::max(MinSize, 1.f); // zero would switch the shrinking off
    style.Size = MaxSize;
    style.CharacterSpacing = CharacterSpacing;
    style.WordSpacing = WordSpacing;
    style.ParagraphSpacing = ParagraphSpacing;
    style.LineSpacing = LineSpacing;
    style.Underline = Underline;
    style.StrikeThrough = StrikeThrough;
    style.Bold = Bold;
    style.Italic = Italic;
    // While the flag is false the selected value is not looked at, so even one that CaseOf would
    // reject does no harm.
    style.Case = ForceStyleCaps ? CaseOf(SelectedFontStyleCaps) : LetterCase::AsWritten;
    style.LineHeight = LineHeight;
    style.OutlineColour = OutlineColour;
    style.OutlineWidth = OutlineWidth;
    style.ShadowColour = ShadowColour;
    style.ShadowDown = ShadowDown;
    style.ShadowSoftness = ShadowSoftness;
    return style;
}

void TextComponentParameters::BlendTowards(const TextComponentParameters& target, float share)
{
    using Text = TextComponentParameters;
    // The member pointers must all be of one type, here float, for the list to compile. A length
    // that is to move has to be named; LineHeight, OutlineWidth and the shadow's lengths are not.
    for (const auto length : {&Text::MinSize, &Text::MaxSize, &Text::CharacterSpacing, &Text::WordSpacing,
             &Text::ParagraphSpacing, &Text::LineSpacing})
        this->*length += (target.*length - this->*length) * share;
}

// MaxSize 24.5 gives " -> MSize: 24.5", with the leading space.
std::string TextComponentParameters::ExtraData() const
{
    return fmt::format(" -> MSize: {}", MaxSize);
}

} // namespace Kwex::Tamber
