#pragma once

#include <stdexcept>
#include <string>
#include <string_view>

namespace Kwex::Backend {

/// The words of one control line, taken from the front. What is missing or malformed throws.
class Command {
public:
    explicit Command(std::string_view line);

    bool IsDone() const { return Rest.empty(); }
    std::string Word(std::string_view meaning);
    int Number(std::string_view meaning);
    /// "on" or "off".
    bool Flag();
    /// Moves past the word if it comes next.
    bool Take(std::string_view word);
    /// All that is left, spaces included.
    std::string Remainder();

private:
    std::string Rest;
};

} // namespace Kwex::Backend
