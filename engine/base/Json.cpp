/*
 * Turns text into a tree of Json values by recursive descent, in a single pass. ParseFile reads
 * one value and lets only blanks and comments follow; ParseValue chooses by the first character
 * and comes back to itself through ParseItems for what is nested. The methods share Place, the
 * next byte to read, while Peek alone counts lines. The first error ends the parse through Fail,
 * which names the current place.
 */
#include "engine/base/Json.h"

#include "engine/base/Errors.h"
#include "engine/base/JsonText.h"
#include "engine/base/Text.h"

#include <fmt/format.h>

#include <charconv>

namespace Orbis {

namespace {

class Parser {
public:
    Parser(std::string_view text, std::string_view file) : Text(text), File(file) {}

    Json ParseFile()
    {
        Json value = ParseValue(0);
        // Peek must come first, as it moves Place past blanks and comments. It gives 0 for a zero
        // byte in the text too, so Place has to tell that from the end.
        if (Peek() != '\0' || Place < Text.size())
            Fail("the end of the file");
        return value;
    }

private:
    static constexpr int DeepestNesting = 200; // spares the stack

    [[noreturn]] void Fail(const std::string& expected) const
    {
        const std::string found = Place < Text.size() ? "'" + std::string(1, Text[Place]) + "'" : "the end of the file";
        throw DataError(fmt::format("{}:{}:{}: expected {}, found {}", File, Line, Place - LineStart + 1, expected, found));
    }

    /// The next character that means something, or 0 at the end.
    char Peek()
    {
        for (; Place < Text.size(); Place++) {
            const char c = Text[Place];
            if (c == '/' && Text.substr(Place, 2) == "//") {
                // Stops one before the line break, so that the loop's own step lands on it and the
                // next branch counts the line. Without a line break, that step ends at
                // Text.size().
                Place = std::min(Text.find('\n', Place), Text.size()) - 1;
            } else if (c == '\n') {
                LineStart = Place + 1;
                Line++;
            } else if (c != ' ' && c != '\t' && c != '\r') {
                return c;
            }
        }
        return '\0';
    }

    bool Skip(char c)
    {
        if (Peek() != c)
            return false;
        Place++;
        return true;
    }

    Json ParseValue(int depth)
    {
        if (depth > DeepestNesting)
            Fail("at most 200 levels");
        const char c = Peek();
        Json value;
        // Taken after Peek, so that the place is that of the value's first character and not of
        // the blanks before it.
        value.Line = Line;
        value.Column = static_cast<int>(Place - LineStart + 1);
        if (Skip('{')) {
            value.Type = Json::Kind::Object;
            ParseItems('}', [&] {
                if (Peek() != '"')
                    Fail("a name in quotes");
                // Names and Items grow in step, as Find uses one index for both. A name that comes
                // twice is kept twice, and Find gives the first.
                value.Names.push_back(ParseText());
                if (!Skip(':'))
                    Fail("':' after a name");
                value.Items.push_back(ParseValue(depth + 1));
            });
        } else if (Skip('[')) {
            value.Type = Json::Kind::List;
            ParseItems(']', [&] { value.Items.push_back(ParseValue(depth + 1)); });
        } else if (c == '"') {
            value.Type = Json::Kind::Text;
            value.Text = ParseText();
        } else {
            ParseWord(value);
        }
        value.Names.shrink_to_fit(); // most files that people write are kept
        value.Items.shrink_to_fit();
        return value;
    }

    // After a comma another item must come. So [1,] fails: ParseValue meets the bracket, and
    // ParseWord finds an empty word there.
    template <class Item>
    void ParseItems(char end, Item&& item)
    {
        if (Skip(end))
            return;
        do
            item();
        while (Skip(','));
        if (!Skip(end))
            Fail(std::string("',' or '") + end + "'");
    }

    void ParseWord(Json& value)
    {
        // The slash is among the ends so that a comment may follow at once, as in 1//x.
        const std::size_t end = std::min(Text.find_first_of(" \t\r\n,]}:/\"", Place), Text.size());
        const std::string_view word = Text.substr(Place, end - Place);
        double number;
        const auto [rest, error] = std::from_chars(word.data(), word.data() + word.size(), number);
        if (word == "true" || word == "false")
            value.Type = Json::Kind::Bool;
        else if (error == std::errc() && rest == word.data() + word.size() && word.back() <= '9')
            value.Type = Json::Kind::Number;
        else if (word != "null")
            Fail("a value");
        // Kept as written, so a number loses no digits. For null, Type keeps its default.
        value.Text = word;
        Place = end;
    }

    // Called with Place on the opening quote, and leaves it behind the closing one.
    std::string ParseText()
    {
        std::string text;
        for (Place++; Place < Text.size() && Text[Place] != '"'; Place++) {
            // Unsigned, as the bytes of UTF-8 beyond ASCII would be negative in a signed char and
            // count as control characters. Refusing line breaks here also keeps Peek's count of
            // lines right.
            if (static_cast<unsigned char>(Text[Place]) < ' ')
                Fail("'\"' before the end of the line");
            if (Text[Place] == '\\')
                ParseEscape(text);
            else
                text += Text[Place];
        }
        if (Place == Text.size())
            Fail("'\"'");
        Place++;
        return text;
    }

    void ParseEscape(std::string& text)
    {
        // Paired by place: n is at 5 in Codes, and the line break at 5 in Meanings.
        constexpr std::string_view Codes = "\"\\/bfnrt", Meanings = "\"\\/\b\f\n\r\t";
        Place++;
        if (Place < Text.size() && Text[Place] == 'u') {
            unsigned code = ParseHex();
            if (code >= 0xD800 && code < 0xDC00 && Text.substr(Place + 1, 2) == "\\u") {
                // From the last digit of the first half to the u of the second, where ParseHex
                // starts. The pair d83d, de00 gives 0x10000 + (0x3D << 10) + 0x200 = 0x1F600.
                Place += 2;
                code = 0x10000 + ((code - 0xD800) << 10) + ((ParseHex() - 0xDC00) & 0x3FF);
            }
            AppendUtf8(text, code);
        } else if (const auto found = Place < Text.size() ? Codes.find(Text[Place]) : Codes.npos; found != Codes.npos) {
            text += Meanings[found];
        } else {
            Fail("one of \"\\/bfnrtu after '\\'");
        }
    }

    unsigned ParseHex()
    {
        unsigned code = 0;
        const std::string_view digits = Text.substr(std::min(Place + 1, Text.size()), 4);
        const auto [rest, error] = std::from_chars(digits.data(), digits.data() + digits.size(), code, 16);
        // from_chars stops at the first character that is no digit, so only an end after four
        // digits will do.
        if (error != std::errc() || rest != digits.data() + 4)
            Fail("four hexadecimal digits");
        // Stays on the last digit, as the loop in ParseText takes the step beyond it.
        Place += 4;
        return code;
    }

    std::string_view Text;
    std::string_view File;
    std::size_t Place = 0;
    std::size_t LineStart = 0;
    int Line = 1;
};

} // namespace

Json Json::Parse(std::string_view text, std::string_view file)
{
    return Parser(text, file).ParseFile();
}

std::string Json::Quote(std::string_view text)
{
    std::string quoted;
    AppendJsonText(quoted, text);
    return quoted;
}

const Json* Json::Find(std::string_view name) const
{
    for (std::size_t i = 0; i < Names.size(); i++)
        if (Names[i] == name)
            return &Items[i];
    return nullptr;
}

std::string Json::Described() const
{
    switch (Type) {
    case Kind::List:
        return "a list";
    case Kind::Object:
        return "an object";
    case Kind::Text:
        return '"' + Text + '"';
    // ParseWord has stored the word itself, so a parsed null gives "null" here.
    default:
        return Text;
    }
}

} // namespace Orbis
