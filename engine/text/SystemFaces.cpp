/*
 * Finds an installed face for a character through Fontconfig. Find answers from its memory or
 * calls Search, which loads the catalogue when first needed and goes through the candidates from
 * the best match down. Open keeps each face it loads, so characters found in the same file share
 * one Typeface.
 */
#include "engine/text/SystemFaces.h"

#include "engine/base/Errors.h"
#include "engine/text/Typeface.h"

#include <fontconfig/fontconfig.h>

#include <span>

namespace Orbis {

/// All installed faces, the best match first.
struct SystemFaces::Catalogue {
    Catalogue() : Configuration(FcInitLoadConfigAndFonts())
    {
        if (!Configuration)
            return;
        FcPattern* wish = FcNameParse(reinterpret_cast<const FcChar8*>("Noto Sans,Noto Sans CJK SC,sans-serif:bold"));
        FcConfigSubstitute(Configuration, wish, FcMatchPattern);
        FcDefaultSubstitute(wish);
        FcResult result;
        // Untrimmed: faces that add no new characters stay in the list, so another can serve where
        // a better match does not open.
        Sorted = FcFontSort(Configuration, wish, FcFalse, nullptr, &result);
        FcPatternDestroy(wish);
    }

    ~Catalogue()
    {
        if (Sorted)
            FcFontSetDestroy(Sorted);
        if (Configuration)
            FcConfigDestroy(Configuration);
    }

    std::span<FcPattern*> Faces() const
    {
        return Sorted ? std::span(Sorted->fonts, std::size_t(Sorted->nfont)) : std::span<FcPattern*>();
    }

    FcConfig* Configuration;
    FcFontSet* Sorted = nullptr;
};

SystemFaces::SystemFaces() = default;
SystemFaces::~SystemFaces() = default;

const Typeface* SystemFaces::Find(char32_t character)
{
    const auto [answer, isNew] = Answers.try_emplace(character);
    // Null is remembered as well, so a character that no face has is searched for once.
    if (isNew)
        answer->second = Search(character);
    return answer->second;
}

const Typeface* SystemFaces::Search(char32_t character)
{
    if (!Installed)
        Installed = std::make_unique<Catalogue>();
    for (FcPattern* candidate : Installed->Faces()) {
        FcCharSet* characters;
        FcChar8* file;
        int index;
        // The character set is checked before the file is opened, so faces without the character
        // cost no loading.
        if (FcPatternGetCharSet(candidate, FC_CHARSET, 0, &characters) != FcResultMatch
            || !FcCharSetHasChar(characters, character) || FcPatternGetString(candidate, FC_FILE, 0, &file) != FcResultMatch
            || FcPatternGetInteger(candidate, FC_INDEX, 0, &index) != FcResultMatch)
            continue;
        if (const Typeface* face = Open(reinterpret_cast<const char*>(file), index))
            return face;
    }
    return nullptr;
}

const Typeface* SystemFaces::Open(const std::string& file, int indexInFile)
{
    // One file can hold several faces, hence the index in the key. A file that fails leaves its
    // entry empty and is not tried again.
    const auto [face, isNew] = Opened.try_emplace({file, indexInFile});
    if (isNew) {
        try {
            face->second = std::make_unique<Typeface>(file, indexInFile);
        } catch (const Error&) {
            // Devices have bitmap fonts too; the next candidate serves.
        }
    }
    return face->second.get();
}

} // namespace Orbis
