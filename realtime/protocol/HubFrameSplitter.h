#pragma once

#include <cstddef>
#include <optional>
#include <string>
#include <string_view>

namespace Kwex::Realtime {

/// Cuts what a connection delivers into frames: one message may hold several frames, or a piece of one.
class HubFrameSplitter {
public:
    explicit HubFrameSplitter(std::size_t longestFrame = 4 * 1024 * 1024);

    /// False when an unfinished frame has outgrown the limit; the connection should then be closed.
    [[nodiscard]] bool Append(std::string_view received);

    /// The next whole frame without its end mark. It stays valid until the next `Append`.
    std::optional<std::string_view> Next();

private:
    std::string Buffer;
    std::size_t Taken = 0;
    std::size_t LongestFrame;
};

} // namespace Kwex::Realtime
