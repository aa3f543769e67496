#pragma once
#include <algorithm>
#include <functional>
#include <optional>
#include <string>
#include <string_view>

namespace Orbis {

template <class T>
class TypeBuilder;

/// Which characters a field takes. Alphanumeric means A to Z and 0 to 9, as in codes.
enum class ContentType { Standard, IntegerNumber, DecimalNumber, Alphanumeric };
void Describe(TypeBuilder<ContentType>& type);

/// Sees the text so far, the index of insertion in UTF-16 units and the character; gives what to insert, or nothing.
using CharacterFilter = std::function<std::optional<char32_t>(std::string_view text, int index, char32_t character)>;

/// One line of text with a caret and a selection. Indices count UTF-16 units; the caret never stands inside what a reader
/// sees as one character.
class TextEditor {
public:
    struct Rules {
        int Limit = 0; // 0: none
        ContentType Content = ContentType::Standard;
        CharacterFilter Filter{};
    };

    std::string Text() const;
    std::size_t Length() const { return Units.size(); }
    /// The caret stays where it is, as far as the text allows; the selection ends.
    void SetText(std::string_view text);

    std::size_t Caret() const { return CaretIndex; }
    std::size_t SelectionBegin() const { return std::min(CaretIndex, Anchor); }
    std::size_t SelectionEnd() const { return std::max(CaretIndex, Anchor); }
    bool HasSelection() const { return CaretIndex != Anchor; }
    std::string SelectedText() const;

    void MoveTo(std::size_t index, bool selects = false);
    void Step(bool forwards, bool selects);
    /// Over what stands between words, and then over one word.
    void StepWord(bool forwards, bool selects);
    void SelectAll();

    /// Replaces the selection by as much of the text as the rules let in. Where that is nothing, the selection stays.
    void Insert(std::string_view text, const Rules& rules);
    /// The selection, or else the character beside the caret.
    void Erase(bool forwards);

private:
    void InsertCharacter(char32_t character, const Rules& rules);
    std::size_t Neighbour(std::size_t index, bool forwards) const;

    std::u16string Units;
    std::size_t CaretIndex = 0;
    std::size_t Anchor = 0; // the selection's other end
};

} // namespace Orbis
