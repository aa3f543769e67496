/*
 * Edits a line of UTF-16 text by a caret and an anchor, between which the selection lies.
 * Movements go through ICU's break iterators, so that the caret lands on boundaries of characters
 * or words. Typed and pasted text goes in one code point at a time, each judged against the text
 * that the ones before it have left.
 */
#include "engine/widgets/TextEditor.h"

#include "engine/base/Text.h"
#include "engine/base/TypeBuilder.h"

#include <unicode/ubrk.h>

#include <algorithm>

namespace Orbis {

namespace {

bool IsControl(char32_t character)
{
    // Includes the line and paragraph separators, as the text has to stay on one line.
    return character < U' ' || (character >= 0x7F && character < 0xA0) || character == 0x2028 || character == 0x2029;
}

bool Allows(ContentType content, std::u16string_view text, std::size_t index, char32_t character)
{
    const bool isDigit = character >= U'0' && character <= U'9';
    switch (content) {
    case ContentType::Standard:
        return true;
    case ContentType::Alphanumeric:
        return isDigit || (character >= U'a' && character <= U'z') || (character >= U'A' && character <= U'Z');
    case ContentType::IntegerNumber:
    case ContentType::DecimalNumber:
        // Nothing goes in before a minus sign: with "-5", a digit at index 0 would give "1-5".
        if (index == 0 && text.starts_with(u'-'))
            return false;
        if (character == U'.')
            return content == ContentType::DecimalNumber && text.find(u'.') == text.npos;
        return isDigit || (character == U'-' && index == 0);
    }
    return false;
}

} // namespace

void Describe(TypeBuilder<ContentType>& type)
{
    type.Name("Orbis.ContentType");
    type.Value<ContentType::Standard>();
    type.Value<ContentType::IntegerNumber>();
    type.Value<ContentType::DecimalNumber>();
    type.Value<ContentType::Alphanumeric>();
}

std::string TextEditor::Text() const
{
    return FromUtf16(Units);
}

void TextEditor::SetText(std::string_view text)
{
    Units = ToUtf16(text);
    MoveTo(CaretIndex);
}

std::string TextEditor::SelectedText() const
{
    return FromUtf16(std::u16string_view(Units).substr(SelectionBegin(), SelectionEnd() - SelectionBegin()));
}

void TextEditor::MoveTo(std::size_t index, bool selects)
{
    index = std::min(index, Units.size());
    // Back one boundary and forward again: an index on a boundary returns to itself, one inside a
    // character goes to its end. Between the halves of a surrogate pair at 1 to 3, index 2 goes to
    // 1, then 3. Index 0 has to be left out, since nothing lies before it and the step forward
    // would carry it off.
    CaretIndex = index == 0 || index == Units.size() ? index : Neighbour(Neighbour(index, false), true);
    if (!selects)
        Anchor = CaretIndex;
}

void TextEditor::Step(bool forwards, bool selects)
{
    // Without Shift a selection collapses to the side of the movement: from 2 to 5, left gives 2
    // and right gives 5.
    if (HasSelection() && !selects)
        MoveTo(forwards ? SelectionEnd() : SelectionBegin());
    else
        MoveTo(Neighbour(CaretIndex, forwards), selects);
}

void TextEditor::StepWord(bool forwards, bool selects)
{
    UErrorCode error = U_ZERO_ERROR;
    const icu::LocalUBreakIteratorPointer words(ubrk_open(UBRK_WORD, "", Units.data(), int(Units.size()), &error));
    if (U_FAILURE(error))
        return;
    int index = int(CaretIndex);
    // Stops after the first piece that is a word, or at the end of the text. In "ab, cd", going
    // forwards from 2 passes 3 and 4, where the comma and the space end, and stops at 6.
    for (bool isWord = false; !isWord && index != (forwards ? int(Units.size()) : 0);) {
        const int next = (forwards ? ubrk_following : ubrk_preceding)(words.getAlias(), index);
        ubrk_following(words.getAlias(), std::min(index, next)); // the status tells of what lies before a boundary
        isWord = ubrk_getRuleStatus(words.getAlias()) >= UBRK_WORD_NONE_LIMIT;
        index = next;
    }
    MoveTo(std::size_t(index), selects);
}

void TextEditor::SelectAll()
{
    Anchor = 0;
    CaretIndex = Units.size();
}

void TextEditor::Insert(std::string_view text, const Rules& rules)
{
    for (std::size_t at = 0; at < text.size();)
        InsertCharacter(NextCodePoint(text, at), rules);
}

void TextEditor::InsertCharacter(char32_t character, const Rules& rules)
{
    const std::size_t index = SelectionBegin();
    // Tried on a copy without the selection, so a refusal at any point below leaves text and
    // selection untouched.
    std::u16string rest = Units;
    rest.erase(index, SelectionEnd() - index);
    if (IsControl(character) || !Allows(rules.Content, rest, index, character))
        return;
    const std::optional<char32_t> taken = rules.Filter ? rules.Filter(FromUtf16(rest), int(index), character) : character;
    if (!taken || IsControl(*taken))
        return;
    std::string encoded;
    AppendUtf8(encoded, *taken);
    const std::u16string added = ToUtf16(encoded);
    // Counts units, not characters: one outside the basic plane needs room for two.
    if (rules.Limit > 0 && rest.size() + added.size() > std::size_t(rules.Limit))
        return;
    Units = rest.insert(index, added);
    CaretIndex = Anchor = index + added.size();
}

void TextEditor::Erase(bool forwards)
{
    // At either end of the text the neighbour is the caret itself, and nothing is erased.
    if (!HasSelection())
        Anchor = Neighbour(CaretIndex, forwards);
    Units.erase(SelectionBegin(), SelectionEnd() - SelectionBegin());
    CaretIndex = Anchor = SelectionBegin();
}

std::size_t TextEditor::Neighbour(std::size_t index, bool forwards) const
{
    UErrorCode error = U_ZERO_ERROR;
    const icu::LocalUBreakIteratorPointer characters(ubrk_open(UBRK_CHARACTER, "", Units.data(), int(Units.size()), &error));
    if (U_FAILURE(error))
        return index;
    const int found = (forwards ? ubrk_following : ubrk_preceding)(characters.getAlias(), int(index));
    return found == UBRK_DONE ? index : std::size_t(found);
}

} // namespace Orbis
