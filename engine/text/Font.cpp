/*
 * Picks a face for each UTF-16 unit of a text and opens the listed faces when first asked for one.
 * ChooseFaces splits the text into words and leaves those that the first face has whole. For the
 * others FaceOfWord seeks one face for the word, and FaceOf steps in for single characters which
 * that one lacks. Listed faces come before the device's, and the first face is the last resort.
 */
#include "engine/text/Font.h"

#include "engine/base/TypeBuilder.h"
#include "engine/text/Typeface.h"
#include "engine/text/Typesetter.h"

#include <unicode/uchar.h>
#include <unicode/utf16.h>

#include <algorithm>

namespace Orbis {

namespace {

char32_t NextCharacter(std::u16string_view text, std::size_t& at)
{
    char32_t character;
    // Moves `at` on by one unit, or by two for a surrogate pair, so callers must not count
    // themselves.
    U16_NEXT(text.data(), at, text.size(), character);
    return character;
}

/// Joiners, selectors and the like are never drawn, so no face needs to have them.
bool IsUnseen(char32_t character)
{
    // The first ignorable character is the soft hyphen, 0xAD. Comparing first spares plain Latin
    // text the lookup.
    return character >= 0xAD && u_hasBinaryProperty(UChar32(character), UCHAR_DEFAULT_IGNORABLE_CODE_POINT);
}

bool HasAll(const Typeface& face, std::u16string_view word)
{
    for (std::size_t at = 0; at < word.size();) {
        const char32_t character = NextCharacter(word, at);
        if (!face.Has(character) && !IsUnseen(character))
            return false;
    }
    return true;
}

} // namespace

void Font::Describe(TypeBuilder<Font>& type)
{
    type.Name("Orbis.Font");
    type.Required("Faces", &Font::Files);
}
LIST_TYPE(Font);

const std::vector<const Typeface*>& Font::Faces() const
{
    if (!Opened.empty())
        return Opened;
    Typesetter& typesetter = Typesetter::Current();
    for (const std::string& file : Files)
        if (const Typeface* face = typesetter.OpenFace(file))
            Opened.push_back(face);
    // Keeps `Opened` from staying empty: First takes its front, and an empty list would be opened
    // anew at each call.
    if (Opened.empty())
        Opened.push_back(&typesetter.PlainFace());
    return Opened;
}

void Font::ChooseFaces(std::u16string_view text, std::span<const Typeface*> faces) const
{
    // Spaces and words that need no other face keep this one. `faces` needs an entry for each unit
    // of the text.
    std::ranges::fill(faces, &First());
    std::size_t begin = 0;
    // Goes one past the last unit, so that a word at the very end is handled too. "ab cd" gives
    // the units 0 to 2 and 3 to 5, ends excluded.
    for (std::size_t end = 0; end <= text.size(); end++) {
        if (end < text.size() && text[end] > u' ')
            continue;
        const std::u16string_view word = text.substr(begin, end - begin);
        if (!HasAll(First(), word))
            ChooseForWord(word, faces.subspan(begin, word.size()));
        begin = end + 1;
    }
}

void Font::ChooseForWord(std::u16string_view word, std::span<const Typeface*> faces) const
{
    const Typeface& preferred = FaceOfWord(word);
    const Typeface* face = &preferred;
    for (std::size_t at = 0; at < word.size();) {
        const std::size_t first = at;
        const char32_t character = NextCharacter(word, at);
        const bool isMark = U_GET_GC_MASK(UChar32(character)) & U_GC_M_MASK;
        // An accent in another face than its letter would not sit on it, so it follows the letter
        // if that face has it.
        const bool staysWithLetter = IsUnseen(character) || (isMark && face->Has(character));
        if (!staysWithLetter)
            face = preferred.Has(character) ? &preferred : &FaceOf(character);
        // Both halves of a surrogate pair get the same face.
        std::ranges::fill(faces.subspan(first, at - first), face);
    }
}

const Typeface& Font::FaceOfWord(std::u16string_view word) const
{
    for (const Typeface* face : Faces())
        if (HasAll(*face, word))
            return *face;
    // The face of its first foreign letter most likely has the others of that script. A symbol says nothing about them.
    for (std::size_t at = 0; at < word.size();) {
        const char32_t character = NextCharacter(word, at);
        if (u_isalpha(UChar32(character)) && !FindListed(character))
            return FaceOf(character);
    }
    return First();
}

const Typeface* Font::FindListed(char32_t character) const
{
    // The order of the list decides where several faces have the character.
    const auto found = std::ranges::find_if(Faces(), [&](const Typeface* face) { return face->Has(character); });
    return found == Faces().end() ? nullptr : *found;
}

const Typeface& Font::FaceOf(char32_t character) const
{
    const Typeface* face = FindListed(character);
    if (!face)
        face = Typesetter::Current().DeviceFaces.Find(character);
    return face ? *face : First();
}

} // namespace Orbis
