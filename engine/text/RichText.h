#pragma once
#include "engine/text/TextStyle.h"

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Orbis {

/// A text in its letter case and without its tags, and where these held: <b>, <i>, <u>, <s>, <color=#RRGGBB>, <link=id>.
/// What is no known tag stays as it is.
class RichText {
public:
    struct Span {
        std::uint32_t Begin = 0; // in Plain; the next span's begin ends it
        bool Bold = false;
        bool Italic = false;
        bool Underline = false;
        bool StrikeThrough = false;
        bool IsSmall = false; // a small capital
        std::optional<Colour> Tint;
        int Link = -1; // index in Links
    };

    void Parse(std::string_view marked, const TextStyle& style);

    std::u16string Plain;
    std::vector<Span> Spans; // cover all of Plain
    std::vector<std::string> Links;

private:
    /// Each kind of tag nests on its own, so that crossed tags do no harm.
    struct OpenTags {
        int Bold = 0;
        int Italic = 0;
        int Underline = 0;
        int StrikeThrough = 0;
        std::vector<Colour> Tints;
        std::vector<int> Links;
    };

    void Append(std::string_view text, const TextStyle& style);
    void BeginSpan(const TextStyle& style, bool isSmall);
    bool Open(std::string_view tag);
    bool Close(std::string_view name);
    int* DepthOf(std::string_view name);

    OpenTags Opened;
};

} // namespace Orbis
