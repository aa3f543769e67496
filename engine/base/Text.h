#pragma once
#include <charconv>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

// All text is UTF-8. Nothing here depends on a locale.
namespace Orbis {

inline constexpr char32_t ReplacementCharacter = 0xFFFD;

/// The code point at `place`, which moves past it. Each broken byte gives one ReplacementCharacter.
char32_t NextCodePoint(std::string_view text, std::size_t& place);

/// Where the code point before `place` begins.
std::size_t PreviousCodePoint(std::string_view text, std::size_t place);

void AppendUtf8(std::string& text, char32_t codePoint);
bool IsValidUtf8(std::string_view text);

/// The length as backends and phones count it.
std::size_t Utf16Length(std::string_view text);
std::u16string ToUtf16(std::string_view text);
std::string FromUtf16(std::u16string_view text);

/// The longest beginning of at most so many UTF-16 units that splits no character.
std::string_view Utf16Prefix(std::string_view text, std::size_t units);

/// White space is Unicode's.
bool IsWhiteSpace(char32_t codePoint);
std::string_view Trim(std::string_view text);
inline bool IsBlank(std::string_view text)
{
    return Trim(text).empty();
}

/// For names, codes and headers: only A to Z have a case here.
std::string ToLowerAscii(std::string_view text);
std::string ToUpperAscii(std::string_view text);
bool EqualIgnoringCase(std::string_view a, std::string_view b);

/// Keeps empty pieces. They are views into the text.
std::vector<std::string_view> Split(std::string_view text, char separator);
std::string Join(const std::vector<std::string>& pieces, std::string_view separator);
std::string ReplaceAll(std::string_view text, std::string_view what, std::string_view with);

/// Nothing unless the whole text is one number that fits.
template <class Number>
std::optional<Number> ParseNumber(std::string_view text)
{
    Number number{};
    const auto [rest, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    return error == std::errc() && rest == text.data() + text.size() ? std::optional(number) : std::nullopt;
}

} // namespace Orbis
