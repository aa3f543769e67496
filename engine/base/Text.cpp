/*
 * Decodes, converts, trims and edits UTF-8 text. NextCodePoint is the one decoder: validation,
 * UTF-16 conversion and trimming all step through text with it, and so agree on what is broken and
 * how far to move on. AppendUtf8 is its counterpart for writing. Case changes, splitting and
 * replacing work on bytes instead and never decode.
 */
#include "engine/base/Text.h"

#include <algorithm>

namespace Orbis {

static bool IsContinuation(char byte)
{
    return (static_cast<unsigned char>(byte) & 0xC0) == 0x80;
}

static bool IsEncodable(char32_t codePoint)
{
    return codePoint <= 0x10FFFF && (codePoint < 0xD800 || codePoint > 0xDFFF);
}

static std::size_t Utf16Units(char32_t codePoint)
{
    return codePoint > 0xFFFF ? 2 : 1;
}

// `place` must lie inside the text, as its byte is read unchecked. It moves by one at once and by
// the rest only on success, so after a broken byte decoding resumes at the next one and loops
// always advance.
char32_t NextCodePoint(std::string_view text, std::size_t& place)
{
    const auto lead = static_cast<unsigned char>(text[place++]);
    if (lead < 0x80)
        return lead;
    const std::size_t more = lead >= 0xF8 ? 0 : lead >= 0xF0 ? 3 : lead >= 0xE0 ? 2 : lead >= 0xC0 ? 1 : 0;
    if (more == 0 || place + more > text.size())
        return ReplacementCharacter;
    char32_t codePoint = lead & (0x3Fu >> more);
    for (const char byte : text.substr(place, more)) {
        if (!IsContinuation(byte))
            return ReplacementCharacter;
        codePoint = codePoint << 6 | (static_cast<unsigned char>(byte) & 0x3Fu);
    }
    // The least value that needs each number of further bytes. This turns away overlong forms: C0
    // 80 would decode to 0, which is below 0x80.
    constexpr char32_t Smallest[] = {0, 0x80, 0x800, 0x10000};
    if (codePoint < Smallest[more] || !IsEncodable(codePoint))
        return ReplacementCharacter;
    place += more;
    return codePoint;
}

// Steps back over at most three continuation bytes, then decodes forward to test the guess. Unless
// that ends exactly at `place`, the last byte is broken and counts alone. For C3 A9 and place 2,
// `begin` falls to 0, decoding ends at 2, and 0 is returned.
std::size_t PreviousCodePoint(std::string_view text, std::size_t place)
{
    if (place == 0)
        return 0;
    std::size_t begin = place - 1;
    while (begin > 0 && place - begin < 4 && IsContinuation(text[begin]))
        begin--;
    std::size_t end = begin;
    NextCodePoint(text, end);
    return end == place ? begin : place - 1;
}

void AppendUtf8(std::string& text, char32_t codePoint)
{
    if (!IsEncodable(codePoint))
        codePoint = ReplacementCharacter;
    if (codePoint < 0x80) {
        text += static_cast<char>(codePoint);
        return;
    }
    const int more = codePoint < 0x800 ? 1 : codePoint < 0x10000 ? 2 : 3;
    // The shifted mask marks the length: two further bytes give 0xE0. U+20AC becomes E2 here, then
    // 82 and AC in the loop.
    text += static_cast<char>((0xFF00u >> (more + 1) & 0xFFu) | codePoint >> 6 * more);
    for (int i = more - 1; i >= 0; i--)
        text += static_cast<char>(0x80 | (codePoint >> 6 * i & 0x3F));
}

bool IsValidUtf8(std::string_view text)
{
    for (std::size_t place = 0; place < text.size();) {
        const std::size_t begin = place;
        // A genuine U+FFFD takes three bytes, so only a step of one byte means damage.
        if (NextCodePoint(text, place) == ReplacementCharacter && place == begin + 1)
            return false;
    }
    return true;
}

std::size_t Utf16Length(std::string_view text)
{
    std::size_t length = 0;
    for (std::size_t place = 0; place < text.size();)
        length += Utf16Units(NextCodePoint(text, place));
    return length;
}

std::u16string ToUtf16(std::string_view text)
{
    std::u16string units;
    for (std::size_t place = 0; place < text.size();) {
        const char32_t codePoint = NextCodePoint(text, place);
        if (Utf16Units(codePoint) == 1) {
            units += static_cast<char16_t>(codePoint);
        } else {
            units += static_cast<char16_t>(0xD800 + ((codePoint - 0x10000) >> 10));
            units += static_cast<char16_t>(0xDC00 + (codePoint & 0x3FF));
        }
    }
    return units;
}

std::string FromUtf16(std::u16string_view text)
{
    std::string result;
    for (std::size_t i = 0; i < text.size(); i++) {
        char32_t codePoint = text[i];
        // Only a high half followed by a low one is joined, and `++i` uses up the second. A lone
        // half goes on to AppendUtf8, which writes U+FFFD.
        if ((codePoint & 0xFC00) == 0xD800 && i + 1 < text.size() && (text[i + 1] & 0xFC00) == 0xDC00)
            codePoint = 0x10000 + ((codePoint & 0x3FF) << 10) + (text[++i] & 0x3FF);
        AppendUtf8(result, codePoint);
    }
    return result;
}

std::string_view Utf16Prefix(std::string_view text, std::size_t units)
{
    std::size_t end = 0;
    while (end < text.size()) {
        std::size_t next = end;
        const std::size_t needed = Utf16Units(NextCodePoint(text, next));
        // With one unit left, a character that needs two is dropped whole.
        if (needed > units)
            break;
        units -= needed;
        end = next;
    }
    return text.substr(0, end);
}

bool IsWhiteSpace(char32_t codePoint)
{
    constexpr std::u32string_view Others = U" \u0085\u00A0\u1680\u2028\u2029\u202F\u205F\u3000";
    return (codePoint >= '\t' && codePoint <= '\r') || (codePoint >= 0x2000 && codePoint <= 0x200A)
        || Others.find(codePoint) != Others.npos;
}

// Broken bytes decode to U+FFFD, which is not white space, so trimming stops at them. The result
// is a view into `text`.
std::string_view Trim(std::string_view text)
{
    while (!text.empty()) {
        std::size_t next = 0;
        if (!IsWhiteSpace(NextCodePoint(text, next)))
            break;
        text.remove_prefix(next);
    }
    while (!text.empty()) {
        const std::size_t last = PreviousCodePoint(text, text.size());
        if (std::size_t place = last; !IsWhiteSpace(NextCodePoint(text, place)))
            break;
        text = text.substr(0, last);
    }
    return text;
}

static char Lower(char letter)
{
    return letter >= 'A' && letter <= 'Z' ? static_cast<char>(letter - 'A' + 'a') : letter;
}

static char Upper(char letter)
{
    return letter >= 'a' && letter <= 'z' ? static_cast<char>(letter - 'a' + 'A') : letter;
}

std::string ToLowerAscii(std::string_view text)
{
    std::string result(text);
    std::ranges::transform(result, result.begin(), Lower);
    return result;
}

std::string ToUpperAscii(std::string_view text)
{
    std::string result(text);
    std::ranges::transform(result, result.begin(), Upper);
    return result;
}

bool EqualIgnoringCase(std::string_view a, std::string_view b)
{
    return std::ranges::equal(a, b, {}, Lower, Lower);
}

std::vector<std::string_view> Split(std::string_view text, char separator)
{
    std::vector<std::string_view> pieces;
    for (std::size_t end; (end = text.find(separator)) != text.npos; text.remove_prefix(end + 1))
        pieces.push_back(text.substr(0, end));
    pieces.push_back(text);
    return pieces;
}

std::string Join(const std::vector<std::string>& pieces, std::string_view separator)
{
    std::string text;
    for (const std::string& piece : pieces) {
        // Compares addresses, not contents, so a later piece equal to the first still gets its
        // separator.
        if (&piece != &pieces.front())
            text += separator;
        text += piece;
    }
    return text;
}

std::string ReplaceAll(std::string_view text, std::string_view what, std::string_view with)
{
    std::string result;
    // An empty `what` would be found at 0 for ever, so it changes nothing. Inserted text is not
    // searched again: "aa" to "a" turns "aaaa" into "aa".
    for (std::size_t found; !what.empty() && (found = text.find(what)) != text.npos; text.remove_prefix(found + what.size()))
        result.append(text.substr(0, found)).append(with);
    return result.append(text);
}

} // namespace Orbis
