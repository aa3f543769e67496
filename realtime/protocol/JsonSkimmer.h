#pragma once

#include <string>
#include <string_view>

namespace Kwex::Realtime {

/// Walks over JSON text without building anything, so that a frame's envelope is read and its payload only delimited.
/// After the first mistake every read gives nothing and `EndedWell` is false: callers check once, at the end.
class JsonSkimmer {
public:
    explicit JsonSkimmer(std::string_view text);

    /// Moves past the token if it comes next.
    bool Take(std::string_view token);
    void Expect(std::string_view token);
    std::string Text();
    int Integer();
    /// The source of the next value, whatever its kind.
    std::string_view Value();
    bool EndedWell();

private:
    void SkipSpace();
    void SkipText();
    void SkipNested();
    void ReadEscape(std::string& text);
    char32_t ReadCodeUnit();
    void Fail();

    std::string_view Rest;
    bool Failed = false;
};

} // namespace Kwex::Realtime
