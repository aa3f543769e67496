/*
 * Walks through a JSON text from front to back without building a tree; `Rest` is the part still
 * unread. `Text` and `Integer` decode, while `Value` only finds where a value ends and returns
 * that piece as a view into the caller's text, which must outlive it. An error sets `Failed` for
 * good and empties `Rest`, so later reads find nothing and loops over commas stop. Callers can
 * therefore read on and ask `EndedWell` once at the end.
 */
#include "realtime/protocol/JsonSkimmer.h"

#include "engine/base/Text.h"

#include <algorithm>
#include <charconv>

namespace Kwex::Realtime {

/// At or beyond the end where the text isn't closed.
static std::size_t ClosingQuote(std::string_view json, std::size_t opening)
{
    // The character after a backslash is skipped, so an escaped quote doesn't close the text. If
    // the text ends in a backslash, the result is one past the size, hence the `>=` in `SkipText`.
    std::size_t index = opening + 1;
    for (; index < json.size() && json[index] != '"'; ++index) {
        if (json[index] == '\\') [[unlikely]]
            ++index;
    }
    return index;
}

JsonSkimmer::JsonSkimmer(std::string_view text) : Rest(text) {}

bool JsonSkimmer::Take(std::string_view token)
{
    SkipSpace();
    if (!Rest.starts_with(token))
        return false;
    Rest.remove_prefix(token.size());
    return true;
}

void JsonSkimmer::Expect(std::string_view token)
{
    if (!Take(token))
        Fail();
}

std::string JsonSkimmer::Text()
{
    Expect("\"");
    std::string text;
    // Going byte by byte is enough for UTF-8: the bytes of a longer character are all 0x80 or more
    // and never look like a quote or a backslash.
    while (!Rest.empty()) {
        const char character = Rest.front();
        Rest.remove_prefix(1);
        if (character == '"')
            return text;
        if (character == '\\')
            ReadEscape(text);
        else
            text += character;
    }
    Fail();
    return {};
}

int JsonSkimmer::Integer()
{
    const std::string_view digits = Value();
    int number = 0;
    const auto [end, error] = std::from_chars(digits.data(), digits.data() + digits.size(), number);
    // The number must fill the whole piece: for 1.5 the conversion stops at the point, which
    // counts as a failure.
    if (error != std::errc() || end != digits.data() + digits.size())
        Fail();
    return number;
}

std::string_view JsonSkimmer::Value()
{
    SkipSpace();
    const std::string_view start = Rest;
    // Numbers, true, false and null run to the next delimiter, and their spelling isn't checked
    // here.
    if (Rest.starts_with('"'))
        SkipText();
    else if (Rest.starts_with('{') || Rest.starts_with('['))
        SkipNested();
    else
        Rest.remove_prefix(std::min(Rest.find_first_of(",]} \t\r\n"), Rest.size()));
    // Nothing was consumed, as at the end of the text or right before a comma, so there is no
    // value.
    if (Rest.size() == start.size())
        Fail();
    return Failed ? std::string_view() : start.substr(0, start.size() - Rest.size());
}

bool JsonSkimmer::EndedWell()
{
    SkipSpace();
    return !Failed && Rest.empty();
}

void JsonSkimmer::SkipSpace()
{
    // Where only space is left the search gives npos; `min` turns that into the whole length, the
    // most that `remove_prefix` may take.
    Rest.remove_prefix(std::min(Rest.find_first_not_of(" \t\r\n"), Rest.size()));
}

void JsonSkimmer::SkipText()
{
    const std::size_t closing = ClosingQuote(Rest, 0);
    if (closing >= Rest.size())
        return Fail();
    Rest.remove_prefix(closing + 1);
}

void JsonSkimmer::SkipNested()
{
    const std::string_view text = Rest; // a copy can stay in registers
    int depth = 0;
    for (std::size_t index = 0; index < text.size(); ++index) {
        const char character = text[index];
        // Texts are jumped over whole, so brackets inside them don't count: in {"a":"}"} the depth
        // returns to 0 at index 8, not at 6.
        if (character == '"')
            index = ClosingQuote(text, index);
        else if (character == '{' || character == '[')
            ++depth;
        else if ((character == '}' || character == ']') && --depth == 0)
            return Rest.remove_prefix(index + 1);
    }
    Fail();
}

void JsonSkimmer::ReadEscape(std::string& text)
{
    // The two strings run in parallel: "n" and the line feed both stand at 5. The last letter,
    // "u", has no counterpart, so its index 8 leads on to the hex digits.
    constexpr std::string_view letters = "\"\\/bfnrtu";
    constexpr std::string_view meanings = "\"\\/\b\f\n\r\t";
    const std::size_t kind = Rest.empty() ? std::string_view::npos : letters.find(Rest.front());
    if (kind == std::string_view::npos)
        return Fail();
    Rest.remove_prefix(1);
    if (kind < meanings.size()) {
        text += meanings[kind];
        return;
    }
    char32_t codePoint = ReadCodeUnit();
    if (codePoint >= 0xD800 && codePoint < 0xDC00 && Rest.starts_with("\\u")) {
        Rest.remove_prefix(2);
        const char32_t low = ReadCodeUnit();
        if (low < 0xDC00 || low > 0xDFFF)
            return Fail();
        codePoint = 0x10000 + ((codePoint - 0xD800) << 10) + (low - 0xDC00);
    }
    // Half of a pair on its own is no character and has no UTF-8 form.
    if (codePoint >= 0xD800 && codePoint <= 0xDFFF)
        return Fail();
    Orbis::AppendUtf8(text, codePoint);
}

char32_t JsonSkimmer::ReadCodeUnit()
{
    unsigned unit = 0;
    // `from_chars` may succeed on fewer digits, as with 12z4; only an end pointer behind the
    // fourth proves that all were hex.
    if (Rest.size() >= 4 && std::from_chars(Rest.data(), Rest.data() + 4, unit, 16).ptr == Rest.data() + 4)
        Rest.remove_prefix(4);
    else
        Fail();
    return unit;
}

void JsonSkimmer::Fail()
{
    Failed = true;
    Rest = {};
}

} // namespace Kwex::Realtime
