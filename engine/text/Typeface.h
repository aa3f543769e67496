#pragma once
#include "engine/text/OutlineSource.h"

#include <filesystem>

struct hb_font_t;

namespace Orbis {

/// One face of a font file. Lengths are shares of the font size.
class Typeface final : public OutlineSource {
public:
    /// Has no glyphs: what is left when no file can be read.
    Typeface();
    /// Throws, with the reason, where the file is no font with outlines.
    explicit Typeface(const std::filesystem::path& file, int indexInFile = 0);
    Typeface(const Typeface&) = delete;
    ~Typeface() override;

    bool Has(char32_t character) const;
    float Ascent() const { return Up; }
    /// Positive.
    float Descent() const { return Down; }
    float WidestDigit() const { return Digit; }

    hb_font_t* Shaper() const { return Handle; }
    /// The length of one of the shaper's units.
    float Unit() const { return PerUnit; }

    float FieldPixels() const override { return 48; }
    void Draw(std::uint32_t index, DistanceField& field) const override;

private:
    void Measure();

    hb_font_t* Handle;
    float PerUnit = 0;
    float Up = 0.8f;
    float Down = 0.2f;
    float Digit = 0;
};

} // namespace Orbis
