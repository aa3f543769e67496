/*
 * Turns parsed text into glyphs in reading order. Shape first notes a face, a direction level and
 * a span for each UTF-16 unit, then cuts the text into runs that agree in face, level, script and
 * size, and hands each run to HarfBuzz. Spacing is added glyph by glyph afterwards. FindBreaks is
 * a later step over the finished glyphs. The buffers are shared between calls, so one Shaper
 * serves one text at a time.
 */
#include "engine/text/Shaper.h"

#include "engine/text/Font.h"
#include "engine/text/RichText.h"
#include "engine/text/Typeface.h"

#include <unicode/ubidi.h>
#include <unicode/ubrk.h>
#include <unicode/utf16.h>

#include <algorithm>
#include <hb.h>

namespace Orbis {

namespace {

constexpr float SmallCapitalScale = 0.8f;

/// Digits, signs and marks have none of their own: they go with their neighbours.
hb_script_t ScriptAt(std::u16string_view text, std::size_t at)
{
    if (text[at] < u'A')
        return HB_SCRIPT_COMMON;
    char32_t character;
    // Reads the whole code point even from the second half of a surrogate pair, so both halves get
    // the same script.
    U16_GET(text.data(), 0, at, text.size(), character);
    const hb_script_t script = hb_unicode_script(hb_unicode_funcs_get_default(), character);
    return script == HB_SCRIPT_INHERITED || script == HB_SCRIPT_UNKNOWN ? HB_SCRIPT_COMMON : script;
}

// Half of the extra room goes before the glyph, which keeps it centred: a "1" of 0.4 widened to a
// digit width of 0.6 moves right by 0.1.
void Widen(ShapedGlyph& glyph, float by)
{
    glyph.Advance += by;
    glyph.Offset.x += by / 2;
}

void AddSpacing(ShapedGlyph& glyph, char16_t character, bool isBold, const TextStyle& style)
{
    if (glyph.IsNewline)
        glyph.Advance = 0;
    // Marks that sit on another letter have no advance, and room added to them would push the next
    // letter away.
    if (glyph.Advance == 0)
        return;
    // Comes before the other spacing, as it sets the advance to exactly the widest digit's. Digits
    // are never small capitals, so no scale enters here.
    if (style.EvenDigits && character >= u'0' && character <= u'9')
        Widen(glyph, glyph.Face->WidestDigit() - glyph.Advance);
    // Word spacing comes on top of the character spacing below.
    if (glyph.IsSpace)
        Widen(glyph, style.WordSpacing);
    // Gaps would tear apart the joined letters of Arabic.
    if (!glyph.RunsLeftwards())
        Widen(glyph, style.CharacterSpacing + (isBold ? 2 * ShapedGlyph::Fattening : 0));
}

} // namespace

Shaper::Shaper() : Buffer(hb_buffer_create()), Directions(ubidi_open()) {}

Shaper::~Shaper()
{
    hb_buffer_destroy(Buffer);
    ubidi_close(Directions);
    if (Breaks)
        ubrk_close(Breaks);
}

void Shaper::Shape(const RichText& text, const Font& font, const TextStyle& style, std::vector<ShapedGlyph>& glyphs)
{
    glyphs.clear();
    // Faces, levels and spans must all be filled for this text before NextRun compares them.
    Faces.resize(text.Plain.size());
    font.ChooseFaces(text.Plain, Faces);
    FindLevels(text.Plain);
    FindSpans(text);
    for (std::size_t begin = 0; begin < text.Plain.size();) {
        const Run run = NextRun(text, begin);
        ShapeRun(text, run, style, glyphs);
        begin = run.End;
    }
}

void Shaper::FindLevels(std::u16string_view text)
{
    constexpr char16_t firstLeftwards = 0x590; // where Hebrew begins
    // Level 0 throughout is the answer for text without right-to-left characters, and also what
    // remains if ICU reports an error.
    Levels.assign(text.size(), 0);
    if (std::ranges::all_of(text, [](char16_t unit) { return unit < firstLeftwards; }))
        return;
    UErrorCode error = U_ZERO_ERROR;
    // The first strongly directed character decides a paragraph's direction; without one it runs
    // from left to right.
    ubidi_setPara(Directions, text.data(), int(text.size()), UBIDI_DEFAULT_LTR, nullptr, &error);
    const UBiDiLevel* levels = ubidi_getLevels(Directions, &error);
    if (U_SUCCESS(error))
        std::copy_n(levels, text.size(), Levels.begin());
}

void Shaper::FindSpans(const RichText& text)
{
    Spans.resize(text.Plain.size());
    std::uint32_t span = 0;
    for (std::size_t at = 0; at < Spans.size(); at++) {
        // Both lists ascend, so one walk through them is enough.
        while (span + 1 < text.Spans.size() && text.Spans[span + 1].Begin <= at)
            span++;
        Spans[at] = span;
    }
}

// The unit at `begin` always agrees with itself, so a run is never empty and the loop in Shape
// gets on. Bold and tints do not end a run; ShapeRun looks them up for each glyph.
Shaper::Run Shaper::NextRun(const RichText& text, std::size_t begin) const
{
    const bool isSmall = text.Spans[Spans[begin]].IsSmall;
    hb_script_t script = HB_SCRIPT_COMMON;
    std::size_t end = begin;
    for (; end < text.Plain.size(); end++) {
        if (Faces[end] != Faces[begin] || Levels[end] != Levels[begin] || text.Spans[Spans[end]].IsSmall != isSmall)
            break;
        const hb_script_t next = ScriptAt(text.Plain, end);
        // A run that began with common characters takes the first real script it meets: "12 abc"
        // is one Latin run. Common ones behind it stay with it, so in "abc (где" the run ends
        // before "г", not before the bracket.
        if (script == HB_SCRIPT_COMMON)
            script = next;
        else if (next != script && next != HB_SCRIPT_COMMON)
            break;
    }
    return {begin, end, script};
}

void Shaper::ShapeRun(const RichText& text, const Run& run, const TextStyle& style, std::vector<ShapedGlyph>& glyphs)
{
    // A caret must be able to stand between "f" and "i", and a colour to change there.
    static constexpr hb_feature_t noLigatures{HB_TAG('l', 'i', 'g', 'a'), 0, HB_FEATURE_GLOBAL_START, HB_FEATURE_GLOBAL_END};
    const Typeface& face = *Faces[run.Begin];
    const std::uint8_t level = Levels[run.Begin];
    hb_buffer_clear_contents(Buffer);
    // The whole text goes in with the run as a section of it. Arabic letters can then join
    // according to neighbours beyond the run, and clusters come back as indices into Plain.
    hb_buffer_add_utf16(Buffer, reinterpret_cast<const std::uint16_t*>(text.Plain.data()), int(text.Plain.size()),
        unsigned(run.Begin), int(run.End - run.Begin));
    hb_buffer_set_direction(Buffer, level % 2 ? HB_DIRECTION_RTL : HB_DIRECTION_LTR);
    hb_buffer_set_script(Buffer, hb_script_t(run.Script));
    hb_shape(face.Shaper(), Buffer, &noLigatures, 1);
    if (level % 2)
        hb_buffer_reverse(Buffer); // lines are broken in reading order, and turned one by one

    unsigned count;
    const hb_glyph_info_t* infos = hb_buffer_get_glyph_infos(Buffer, &count);
    const hb_glyph_position_t* places = hb_buffer_get_glyph_positions(Buffer, nullptr);
    for (unsigned i = 0; i < count; i++) {
        const std::uint32_t cluster = infos[i].cluster;
        const char16_t character = text.Plain[cluster];
        const RichText::Span& span = text.Spans[Spans[cluster]];
        const float scale = span.IsSmall ? SmallCapitalScale : 1;
        const float unit = face.Unit() * scale;
        // Kerning never narrows a space: "to Valdor" would read as one word.
        const hb_position_t advance = character == u' '
            ? std::max(places[i].x_advance, hb_font_get_glyph_h_advance(face.Shaper(), infos[i].codepoint))
            : places[i].x_advance;
        // Control characters, the newline among them, and the ideographic space count as spaces; a
        // no-break space does not.
        glyphs.push_back({.Face = &face,
            .Index = infos[i].codepoint,
            .Cluster = cluster,
            .Span = Spans[cluster],
            .Advance = float(advance) * unit,
            .Offset = Vector2(places[i].x_offset, places[i].y_offset) * unit,
            .Scale = scale,
            .Level = level,
            .IsSpace = character <= u' ' || character == u'\u3000',
            .IsNewline = character == u'\n',
            .MayBeginLine = false});
        AddSpacing(glyphs.back(), character, span.Bold, style);
    }
}

void Shaper::FindBreaks(std::u16string_view text, std::span<ShapedGlyph> glyphs)
{
    UErrorCode error = U_ZERO_ERROR;
    if (!Breaks)
        Breaks = ubrk_open(UBRK_LINE, "", nullptr, 0, &error);
    if (!Breaks)
        return;
    ubrk_setText(Breaks, text.data(), int(text.size()), &error);
    // Clusters ascend in reading order, so the glyph only moves forwards. In "to sea" the break at
    // 3 marks the "s". A break inside a cluster marks nothing, as its glyphs cannot be parted.
    auto glyph = glyphs.begin();
    for (int next = ubrk_next(Breaks); next != UBRK_DONE; next = ubrk_next(Breaks)) {
        while (glyph != glyphs.end() && int(glyph->Cluster) < next)
            ++glyph;
        if (glyph != glyphs.end() && int(glyph->Cluster) == next)
            glyph->MayBeginLine = true;
    }
}

} // namespace Orbis
