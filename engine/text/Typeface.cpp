/*
 * Opens a font file through HarfBuzz, measures it in shares of the font size and draws its glyphs
 * into a distance field. `Open` checks the file and hands over a font handle, which the typeface
 * owns until its destructor. `Draw` lets HarfBuzz walk an outline and call the functions below,
 * with a `Pen` as their data.
 */
#include "engine/text/Typeface.h"

#include "engine/base/Errors.h"
#include "engine/text/DistanceField.h"

#include <algorithm>
#include <hb.h>
#include <memory>

namespace Orbis {

namespace {

// `Scale` leads from font units to field pixels: with 1000 units to the size and a field of 48
// pixels, 500 units become 24.
struct Pen {
    DistanceField& Field;
    float Scale;

    Vector2 At(float x, float y) const { return {x * Scale, y * Scale}; }
};

void MoveTo(hb_draw_funcs_t*, void* data, hb_draw_state_t*, float x, float y, void*)
{
    const Pen& pen = *static_cast<Pen*>(data);
    pen.Field.MoveTo(pen.At(x, y));
}

void LineTo(hb_draw_funcs_t*, void* data, hb_draw_state_t*, float x, float y, void*)
{
    const Pen& pen = *static_cast<Pen*>(data);
    pen.Field.LineTo(pen.At(x, y));
}

/// The library hands quadratic curves on as cubic ones.
void CurveTo(hb_draw_funcs_t*, void* data, hb_draw_state_t*, float x1, float y1, float x2, float y2, float x, float y, void*)
{
    const Pen& pen = *static_cast<Pen*>(data);
    pen.Field.CurveTo(pen.At(x1, y1), pen.At(x2, y2), pen.At(x, y));
}

// HarfBuzz answers for an absent table with an empty blob, not null, so the length decides. The
// blob is a reference that has to be given back.
bool HasTable(hb_face_t* face, const char* name)
{
    const std::unique_ptr<hb_blob_t, decltype(&hb_blob_destroy)> table(
        hb_face_reference_table(face, hb_tag_from_string(name, -1)), hb_blob_destroy);
    return hb_blob_get_length(table.get()) > 0;
}

// The caller owns the result. HarfBuzz counts references: the font holds the face and the face
// holds the bytes, so the local pointers may let go at the end.
hb_font_t* Open(const std::filesystem::path& file, int indexInFile)
{
    const std::unique_ptr<hb_blob_t, decltype(&hb_blob_destroy)> bytes(
        hb_blob_create_from_file_or_fail(file.c_str()), hb_blob_destroy);
    if (!bytes)
        throw FileError("the file cannot be read");
    const std::unique_ptr<hb_face_t, decltype(&hb_face_destroy)> face(
        hb_face_create(bytes.get(), unsigned(indexInFile)), hb_face_destroy);
    // `hb_face_create` doesn't fail on bad data but gives a face without glyphs, so the contents
    // are checked here.
    if (hb_face_get_glyph_count(face.get()) == 0 || !HasTable(face.get(), "cmap"))
        throw FormatError("it is no TrueType or OpenType font, or is cut short");
    // Tags have four characters, hence the space in "CFF ".
    if (!HasTable(face.get(), "glyf") && !HasTable(face.get(), "CFF ") && !HasTable(face.get(), "CFF2"))
        throw FormatError("it has no outlines");
    return hb_font_create(face.get());
}

} // namespace

// `Measure` isn't called, so the ascent of 0.8 and the descent of 0.2 from the header stay.
Typeface::Typeface() : Handle(hb_font_create(hb_face_get_empty())) {}

Typeface::Typeface(const std::filesystem::path& file, int indexInFile) : Handle(Open(file, indexInFile))
{
    Measure();
}

Typeface::~Typeface()
{
    hb_font_destroy(Handle);
}

void Typeface::Measure()
{
    PerUnit = 1.0f / float(hb_face_get_upem(hb_font_get_face(Handle)));
    hb_font_extents_t extents;
    if (hb_font_get_h_extents(Handle, &extents)) {
        Up = float(extents.ascender) * PerUnit;
        // HarfBuzz counts upwards, so a descender is usually negative: -200 of 1000 units becomes
        // 0.2.
        Down = -float(extents.descender) * PerUnit;
    }
    // Digits that the font lacks are passed over; with none at all the width stays 0.
    for (char32_t digit = '0'; digit <= '9'; digit++) {
        hb_codepoint_t glyph;
        if (hb_font_get_nominal_glyph(Handle, digit, &glyph))
            Digit = std::max(Digit, float(hb_font_get_glyph_h_advance(Handle, glyph)) * PerUnit);
    }
}

bool Typeface::Has(char32_t character) const
{
    hb_codepoint_t glyph;
    return hb_font_get_nominal_glyph(Handle, character, &glyph);
}

// `index` is the font's glyph number, not a character.
void Typeface::Draw(std::uint32_t index, DistanceField& field) const
{
    const std::unique_ptr<hb_draw_funcs_t, decltype(&hb_draw_funcs_destroy)> strokes(
        hb_draw_funcs_create(), hb_draw_funcs_destroy);
    hb_draw_funcs_set_move_to_func(strokes.get(), MoveTo, nullptr, nullptr);
    hb_draw_funcs_set_line_to_func(strokes.get(), LineTo, nullptr, nullptr);
    hb_draw_funcs_set_cubic_to_func(strokes.get(), CurveTo, nullptr, nullptr);
    Pen pen{field, FieldPixels() * PerUnit};
#if HB_VERSION_ATLEAST(7, 0, 0)
    hb_font_draw_glyph(Handle, index, strokes.get(), &pen);
#else
    hb_font_get_glyph_shape(Handle, index, strokes.get(), &pen);
#endif
}

} // namespace Orbis
