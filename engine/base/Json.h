#pragma once
#include <string>
#include <string_view>
#include <vector>

namespace Orbis {

/// A parsed value that knows its place in the file, so that later checks can name it.
struct Json {
    enum class Kind { Null, Bool, Number, Text, List, Object };

    /// Throws DataError as "file:line:column: expected …, found …". Comments (//) are allowed, as
    /// people write these files.
    static Json Parse(std::string_view text, std::string_view file);

    /// The text in quotes, with the escapes that JSON needs.
    static std::string Quote(std::string_view text);

    const Json* Find(std::string_view name) const;

    /// For messages: "a list", "the text \"ten\"".
    std::string Described() const;

    Kind Type = Kind::Null;
    std::string Text;               // of a text, number, true or false
    std::vector<std::string> Names; // of an object, one for each item
    std::vector<Json> Items;
    int Line = 0;
    int Column = 0;
};

} // namespace Orbis
