/*
 * Turns the tutorial's configured texts and cell positions into sections that a boards manager can
 * lay out. BuildSections looks up each section's texts and passes them to Build, which places the
 * answer first and then fills the remaining cells at random. Only the fillers vary between runs;
 * the answer's path is fixed by the configuration.
 */
#include "game/modes/letterfloor/tutorial/WlfMiniConfig.h"

#include "engine/base/Random.h"
#include "engine/base/Text.h"
#include "framework/application/Lookups.h"
#include "game/services/texts/ITextService.h"

#include <fmt/format.h>
#include <unicode/uchar.h>

namespace Kwex::Valdor {

/// Letter by letter, so that the word keeps its length.
static std::u16string InCapitals(std::string_view text)
{
    std::u16string letters = ToUtf16(text);
    // This maps one character to one: ß stays ß and does not become SS, which would push later
    // letters off their cells.
    for (char16_t& letter : letters)
        letter = static_cast<char16_t>(u_toupper(letter));
    return letters;
}

void WlfMiniSectionConfig::Describe(TypeBuilder<WlfMiniSectionConfig>& type)
{
    type.Name("Kwex.Valdor.WlfMiniSectionConfig");
    type.Required("GridLength", &WlfMiniSectionConfig::GridLength);
    type.Required("GridHeight", &WlfMiniSectionConfig::GridHeight);
    type.Required("HintKey", &WlfMiniSectionConfig::HintKey);
    type.Required("Answer", &WlfMiniSectionConfig::Answer);
    type.Required("RandomLetters", &WlfMiniSectionConfig::RandomLetters);
    type.Required("AnswerLetterBoardPosition", &WlfMiniSectionConfig::AnswerLetterBoardPosition);
}

WlfBoardSection WlfMiniSectionConfig::Build(
    int order, std::string hint, std::string_view answer, std::string_view randomLetters) const
{
    const std::u16string word = InCapitals(answer);
    // Spare positions are allowed: a three-letter word with five of them uses the first three, and
    // the other two cells get fillers.
    if (word.size() > AnswerLetterBoardPosition.size())
        throw ArgumentError(fmt::format("The answer \"{}\" has only {} cells.", answer, AnswerLetterBoardPosition.size()));
    Realtime::Grid<WlfBoardTile> tiles{GridLength, GridHeight, {}};
    // A grid of 4 by 6 needs 24 cells, and they must exist before At can write to them.
    tiles.Cells.resize(static_cast<std::size_t>(GridLength * GridHeight));
    for (std::size_t i = 0; i < word.size(); i++)
        tiles.At(int(AnswerLetterBoardPosition[i].x), int(AnswerLetterBoardPosition[i].y)) = {word[i], true};

    std::u16string fillers = ToUtf16(randomLetters);
    // A filler that is also in the word would make a wrong cell look right. For "CAT", the letters
    // "ABCD" shrink to "BD".
    std::erase_if(fillers, [&](char16_t letter) { return word.find(letter) != word.npos; });
    for (WlfBoardTile& tile : tiles.Cells) {
        if (tile.Answer)
            continue;
        // Tested only when a cell needs a filler, so a board wholly covered by its answer may have
        // none.
        if (fillers.empty())
            throw ArgumentError(fmt::format("The answer \"{}\" leaves no letter for the other cells.", answer));
        // A letter that is repeated in the text is drawn more often.
        tile.Letra = fillers[static_cast<std::size_t>(Random::Range(0, int(fillers.size())))];
    }
    return {order, std::move(hint), FromUtf16(word), std::move(tiles)};
}

void WlfMiniConfig::Describe(TypeBuilder<WlfMiniConfig>& type)
{
    type.Name("Kwex.Valdor.WlfMiniConfig");
    type.Base<GameModeSinglePlayerConfig>();
    type.Required("Sections", &WlfMiniConfig::Sections);
}
LIST_TYPE(WlfMiniConfig);

std::vector<WlfBoardSection> WlfMiniConfig::BuildSections() const
{
    const ITextService& texts = *GetService<ITextService>();
    std::vector<WlfBoardSection> built;
    for (const WlfMiniSectionConfig& section : Sections)
        built.push_back(
            section.Build(int(built.size()), texts[section.HintKey], texts[section.Answer], texts[section.RandomLetters]));
    return built;
}

} // namespace Kwex::Valdor
