/*
 * Appends texts and whole trees as compact JSON to the caller's string. AppendJson walks a tree by
 * recursion and hands names and texts to AppendJsonText, which copies runs of plain ASCII in one
 * piece and passes what lies between them, one code point at a time, to AppendEscaped.
 */
#include "engine/base/JsonText.h"

#include "engine/base/Json.h"
#include "engine/base/Text.h"

#include <fmt/format.h>

namespace Orbis {

static bool IsPlain(unsigned char byte)
{
    return byte >= ' ' && byte < 0x80 && byte != '"' && byte != '\\';
}

static void AppendEscaped(std::string& json, char32_t codePoint)
{
    // Paired by place with Codes: the line break and n are both at 4.
    constexpr std::u32string_view Meanings = U"\"\\\b\f\n\r\t";
    constexpr std::string_view Codes = "\"\\bfnrt";
    if (const std::size_t found = Meanings.find(codePoint); found != Meanings.npos)
        json += {'\\', Codes[found]};
    else if (codePoint < ' ')
        json += fmt::format("\\u{:04x}", static_cast<unsigned>(codePoint));
    else
        AppendUtf8(json, codePoint);
}

void AppendJsonText(std::string& json, std::string_view text)
{
    json += '"';
    for (std::size_t place = 0; place < text.size();) {
        const std::size_t start = place;
        while (place < text.size() && IsPlain(static_cast<unsigned char>(text[place])))
            place++;
        json += text.substr(start, place - start);
        // NextCodePoint moves place on, without which the loop would not end.
        if (place < text.size())
            AppendEscaped(json, NextCodePoint(text, place));
    }
    json += '"';
}

void AppendJson(std::string& json, const Json& tree)
{
    const bool isObject = tree.Type == Json::Kind::Object;
    if (tree.Type == Json::Kind::Text)
        return AppendJsonText(json, tree.Text);
    if (!isObject && tree.Type != Json::Kind::List) {
        // Null goes by its kind, as a default Json has no Text. Numbers go out as they were read,
        // without rounding.
        json += tree.Type == Json::Kind::Null ? "null" : tree.Text;
        return;
    }
    json += isObject ? '{' : '[';
    for (std::size_t i = 0; i < tree.Items.size(); i++) {
        if (i > 0)
            json += ',';
        if (isObject) {
            AppendJsonText(json, tree.Names[i]);
            json += ':';
        }
        AppendJson(json, tree.Items[i]);
    }
    json += isObject ? '}' : ']';
}

} // namespace Orbis
