#include "backend/data/Lexicon.h"

#include "backend/data/Spelling.h"
#include "engine/base/Errors.h"
#include "engine/base/Text.h"

#include <fmt/format.h>

#include <numeric>

namespace Kwex::Backend {

namespace {

constexpr std::size_t ShortestWordWithASlip = 6;

struct WordList {
    std::string Name;
    std::vector<std::string> Words;
};
BOOST_DESCRIBE_STRUCT(WordList, (), (Name, Words))

} // namespace

Lexicon::Lexicon(const std::filesystem::path& file) : IsGerman(file.stem() == "de")
{
    for (const WordList& list : Reader::FromFile<std::vector<WordList>>(file)) {
        Category& category = Categories.emplace_back(Category{list.Name});
        for (const std::string& line : list.Words) {
            for (const std::string_view word : Orbis::Split(line, ',')) {
                if (const std::string plain = PlainSpelling(word); !plain.empty())
                    category.Words[plain[0]].emplace(Comparable(plain), plain);
            }
        }
    }
    std::vector<int> all(Categories.size());
    std::iota(all.begin(), all.end(), 0);
    if (const std::string letters = LettersFor(all); std::ssize(letters) < FewestLetters)
        throw Orbis::DataError(fmt::format("words/{}: only \"{}\" have two words in every category; {} letters must.",
            file.filename().string(), letters, FewestLetters));
}

std::string Lexicon::LettersFor(std::span<const int> categories) const
{
    std::string letters;
    for (char letter = 'A'; letter <= 'Z'; ++letter) {
        const auto hasTwo = [&](int category) {
            const auto& words = Categories.at(category).Words;
            return words.contains(letter) && words.at(letter).size() >= 2;
        };
        if (std::ranges::all_of(categories, hasTwo))
            letters += letter;
    }
    return letters;
}

std::vector<std::string> Lexicon::WordsFor(int category, char letter) const
{
    std::vector<std::string> found;
    if (const auto& words = Categories.at(category).Words; words.contains(letter)) {
        for (const auto& [comparable, word] : words.at(letter))
            found.push_back(word);
    }
    return found;
}

std::optional<std::string> Lexicon::Recognise(int category, char letter, std::string_view answer) const
{
    if (category < 0 || category >= CategoryCount() || !Orbis::IsValidUtf8(answer))
        return std::nullopt;
    const std::string typed = Comparable(PlainSpelling(answer));
    if (!typed.starts_with(letter) || !Categories[category].Words.contains(letter))
        return std::nullopt;

    const auto& words = Categories[category].Words.at(letter);
    if (words.contains(typed))
        return words.at(typed);
    for (const auto& [comparable, word] : words) {
        if (IsPluralOf(typed, comparable))
            return word;
    }
    for (const auto& [comparable, word] : words) {
        if (word.size() >= ShortestWordWithASlip && DifferByOneSlip(typed, comparable))
            return word;
    }
    return std::nullopt;
}

/// Germans without an Ä on their keyboard type AE.
std::string Lexicon::Comparable(std::string plain) const
{
    for (std::size_t place = 1; IsGerman && place < plain.size(); ++place) {
        if (plain[place] == 'E' && Contains(std::string_view("AOU"), plain[place - 1]))
            plain.erase(place, 1);
    }
    return plain;
}

bool Lexicon::IsPluralOf(std::string_view answer, std::string_view word) const
{
    if (!answer.starts_with(word))
        return false;
    const std::string_view ending = answer.substr(word.size());
    return ending == "S" || ending == "ES" || (IsGerman && (ending == "E" || ending == "N" || ending == "EN" || ending == "ER"));
}

} // namespace Kwex::Backend
