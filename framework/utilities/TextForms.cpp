/*
 * Converts between bytes and their text forms: percent-encoding, hexadecimal, Base64 and repaired
 * UTF-8. Both directions of Base64 share Recode, which provides the buffer and trims it to the
 * length that OpenSSL reports.
 */
#include "framework/utilities/TextForms.h"

#include "engine/base/Text.h"

#include <fmt/format.h>
#include <openssl/evp.h>

namespace Kwex::Tamber {

std::string EscapeUriData(std::string_view text)
{
    constexpr std::string_view Unreserved = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789-._~";
    std::string escaped;
    // Works on bytes, not letters: "é" becomes "%C3%A9". Without the unsigned cast, bytes above
    // 0x7F could be formatted as negative numbers.
    for (const char byte : text) {
        if (Unreserved.find(byte) != Unreserved.npos)
            escaped += byte;
        else
            escaped += fmt::format("%{:02X}", static_cast<unsigned char>(byte));
    }
    return escaped;
}

std::string ToHex(std::string_view bytes)
{
    std::string digits;
    for (const char byte : bytes)
        digits += fmt::format("{:02x}", static_cast<unsigned char>(byte));
    return digits;
}

/// Runs one of the library's two Base64 functions, neither of which gives more than twice what it takes.
static std::optional<std::string> Recode(std::string_view input, int (*recode)(unsigned char*, const unsigned char*, int))
{
    // The extra 4 matter for short input: one byte encodes to four digits and a closing zero, and
    // the buffer has 6.
    std::string output(2 * input.size() + 4, '\0');
    const int size = recode(reinterpret_cast<unsigned char*>(output.data()), reinterpret_cast<const unsigned char*>(input.data()),
        static_cast<int>(input.size()));
    if (size < 0)
        return std::nullopt;
    output.resize(static_cast<std::size_t>(size));
    return output;
}

std::string ToBase64(std::string_view bytes)
{
    return *Recode(bytes, &EVP_EncodeBlock);
}

std::optional<std::string> FromBase64(std::string_view text)
{
    // Counts from the first "=" to the end: 2 for "QQ==", 0 where there is none.
    const std::size_t padding = text.size() - std::min(text.find('='), text.size());
    std::optional<std::string> bytes = Recode(text, &EVP_DecodeBlock);
    // The minimum also keeps the subtraction below from passing zero.
    if (!bytes || padding > std::min<std::size_t>(2, bytes->size()))
        return std::nullopt;
    bytes->resize(bytes->size() - padding); // the library gives a zero for each "="
    return bytes;
}

std::string ByteExtension::EncodeUTF8(std::string bytes)
{
    if (constexpr std::string_view ByteOrderMark = "\xEF\xBB\xBF"; bytes.starts_with(ByteOrderMark))
        bytes.erase(0, ByteOrderMark.size());
    if (IsValidUtf8(bytes))
        return bytes;
    std::string text;
    // The loop has no step of its own and relies on NextCodePoint to move place on.
    for (std::size_t place = 0; place < bytes.size();)
        AppendUtf8(text, NextCodePoint(bytes, place));
    return text;
}

} // namespace Kwex::Tamber
