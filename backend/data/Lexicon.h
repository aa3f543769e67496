#pragma once
#include "backend/data/Described.h"

#include <optional>
#include <span>

namespace Kwex::Backend {

/// The words of one language for the flag rounds, and how a typed answer is held against them. To refuse a right word is the worst
/// that can happen in those rounds, so it forgives accents, other forms of a word and a slip of the finger.
class Lexicon {
public:
    static constexpr int FewestLetters = 10;

    /// Throws DataError unless enough letters can be dealt whichever categories are drawn.
    explicit Lexicon(const std::filesystem::path& file);

    /// Categories are counted from 0, the easiest.
    int CategoryCount() const { return static_cast<int>(Categories.size()); }
    const std::string& NameOf(int category) const { return Categories.at(category).Name; }

    /// Those from A to Z with which two or more words begin in each of the categories.
    std::string LettersFor(std::span<const int> categories) const;

    /// In plain capitals, so that they can be typed on any keyboard.
    std::vector<std::string> WordsFor(int category, char letter) const;

    /// The listed word that the answer means, as `WordsFor` spells it. Nothing for a wrong answer, whatever is wrong with it.
    std::optional<std::string> Recognise(int category, char letter, std::string_view answer) const;

private:
    struct Category {
        bool HasTwo(char letter) const;

        std::string Name;
        std::map<char, std::map<std::string, std::string>> Words; ///< By letter: as they are compared, and as they are typed.
    };

    std::string Comparable(std::string plain) const;
    bool IsFormOf(std::string_view answer, std::string_view word) const;

    std::string Language;
    std::vector<Category> Categories;
};

} // namespace Kwex::Backend
