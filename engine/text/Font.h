#pragma once
#include "engine/base/Shared.h"

#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace Orbis {

class Typeface;
template <class T>
class TypeBuilder;

/// An asset, such as `fonts/strong.json`: a face and those that stand in where it lacks a character, first the listed ones, then
/// the device's. A broken file is reported and the next takes its place.
class Font final : public Shared {
public:
    static void Describe(TypeBuilder<Font>& type);

    Font() = default;
    /// Takes the keys of font files.
    explicit Font(std::vector<std::string> files) : Files(std::move(files)) {}

    /// Gives the lines their height.
    const Typeface& First() const { return *Faces().front(); }

    /// Writes the face of each UTF-16 unit. A word stays in one face wherever one has all of it, as "Łódź" in two faces
    /// looks broken.
    void ChooseFaces(std::u16string_view text, std::span<const Typeface*> faces) const;

private:
    const std::vector<const Typeface*>& Faces() const;
    void ChooseForWord(std::u16string_view word, std::span<const Typeface*> faces) const;
    const Typeface& FaceOfWord(std::u16string_view word) const;
    const Typeface* FindListed(char32_t character) const;
    const Typeface& FaceOf(char32_t character) const;

    std::vector<std::string> Files;
    mutable std::vector<const Typeface*> Opened; // the typesetter's
};

} // namespace Orbis
