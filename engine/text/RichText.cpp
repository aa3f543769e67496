/*
 * Splits marked text into plain UTF-16 and spans of equal looks. Parse alternates between Append,
 * which copies the text up to the next "<", and Open or Close, which change the state in Opened.
 * That state reaches the result when Append begins its next span. A tag that neither Open nor
 * Close accepts stays in the text as it was written.
 */
#include "engine/text/RichText.h"

#include "engine/base/Text.h"

#include <unicode/uchar.h>
#include <unicode/ustring.h>
#include <unicode/utf16.h>

#include <array>

namespace Orbis {

namespace {

// Lower case maps one code point to one. Capitals, used for small capitals too, go through the
// string function because one letter may become several.
void AppendInCase(std::u16string& to, UChar32 character, LetterCase letterCase)
{
    if (letterCase == LetterCase::Lower)
        character = u_tolower(character);
    std::array<char16_t, 2> units;
    int count = 0;
    U16_APPEND_UNSAFE(units, count, character);
    if (letterCase == LetterCase::AsWritten || letterCase == LetterCase::Lower) {
        to.append(units.data(), std::size_t(count));
        return;
    }
    std::array<char16_t, 8> capitals; // "ß" becomes "SS"
    UErrorCode error = U_ZERO_ERROR;
    to.append(capitals.data(), std::size_t(u_strToUpper(capitals.data(), capitals.size(), units.data(), count, "", &error)));
}

std::string_view WithoutQuotes(std::string_view value)
{
    // Two characters at least, or a lone quote mark would count as its own partner.
    const bool isQuoted = value.size() >= 2 && (value.front() == '"' || value.front() == '\'') && value.back() == value.front();
    return isQuoted ? value.substr(1, value.size() - 2) : value;
}

template <class T>
bool Pop(std::vector<T>& stack)
{
    if (stack.empty())
        return false;
    stack.pop_back();
    return true;
}

} // namespace

void RichText::Parse(std::string_view marked, const TextStyle& style)
{
    Plain.clear();
    Spans.clear();
    Links.clear();
    Opened = {};
    while (!marked.empty()) {
        // Without markup no "<" is looked for, and the whole text is appended in one go.
        const std::size_t begin = style.ReadsMarkup ? marked.find('<') : marked.npos;
        Append(marked.substr(0, begin), style);
        if (begin == marked.npos)
            return;
        marked.remove_prefix(begin + 1);
        const std::size_t end = marked.find_first_of("<>");
        const std::string_view tag = marked.substr(0, end);
        const bool isEnded = end != marked.npos && marked[end] == '>';
        // In "1 < 2 <b>x</b>" the first "<" meets another "<" before any ">", so it is appended as
        // text and parsing goes on right behind it; the "b" is then read as a tag. An unknown
        // "<x>" likewise gives "<" first and "x>" with the text that follows.
        if (isEnded && (tag.starts_with('/') ? Close(tag.substr(1)) : Open(tag)))
            marked.remove_prefix(end + 1);
        else
            Append("<", style);
    }
}

void RichText::Append(std::string_view text, const TextStyle& style)
{
    const std::size_t lengthBefore = Plain.size();
    for (std::size_t at = 0; at < text.size();) {
        const auto character = UChar32(NextCodePoint(text, at));
        // Dropped, so that "\r\n" makes one line break.
        if (character == '\r')
            continue;
        const bool isSmall = style.Case == LetterCase::SmallCaps && u_islower(character);
        // The first character kept in each call begins a span, as tags may have changed since the
        // last one. Tags with nothing between them thus leave no empty span, and Spans.back() is
        // not asked while there is none. Small capitals need their own spans because capitals
        // beside them keep the full size.
        if (Plain.size() == lengthBefore || isSmall != Spans.back().IsSmall)
            BeginSpan(style, isSmall);
        AppendInCase(Plain, character == '\t' ? ' ' : character, style.Case);
    }
}

void RichText::BeginSpan(const TextStyle& style, bool isSmall)
{
    // Must run before the character is appended, since Begin is the length of Plain so far. Of
    // nested tints or links the innermost holds.
    Spans.push_back({.Begin = std::uint32_t(Plain.size()),
        .Bold = style.Bold || Opened.Bold > 0,
        .Italic = style.Italic || Opened.Italic > 0,
        .Underline = style.Underline || Opened.Underline > 0,
        .StrikeThrough = style.StrikeThrough || Opened.StrikeThrough > 0,
        .IsSmall = isSmall,
        .Tint = Opened.Tints.empty() ? std::nullopt : std::optional(Opened.Tints.back()),
        .Link = Opened.Links.empty() ? -1 : Opened.Links.back()});
}

// Gives the counter of a simple tag, or null for other names. Counters let "<b><b>x</b>y</b>" keep
// "y" bold.
int* RichText::DepthOf(std::string_view name)
{
    if (name == "b")
        return &Opened.Bold;
    if (name == "i")
        return &Opened.Italic;
    if (name == "u")
        return &Opened.Underline;
    return name == "s" ? &Opened.StrikeThrough : nullptr;
}

bool RichText::Open(std::string_view tag)
{
    if (int* depth = DepthOf(tag)) {
        ++*depth;
        return true;
    }
    const std::string_view value = WithoutQuotes(tag.substr(tag.find('=') + 1));
    if (tag.starts_with("link=")) {
        // The index of the entry added next. Closing a link pops this index but leaves the entry
        // in Links, where spans still point to it.
        Opened.Links.push_back(int(Links.size()));
        Links.emplace_back(value);
        return true;
    }
    const std::optional<Colour> tint = tag.starts_with("color=") ? Colour::Parse(value) : std::nullopt;
    if (tint)
        Opened.Tints.push_back(*tint);
    return tint.has_value();
}

bool RichText::Close(std::string_view name)
{
    // A closing tag with nothing open is refused, and so shows as text.
    if (int* depth = DepthOf(name); depth && *depth > 0) {
        --*depth;
        return true;
    }
    return (name == "color" && Pop(Opened.Tints)) || (name == "link" && Pop(Opened.Links));
}

} // namespace Orbis
