#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Kwex::Realtime {

/// Ends every frame of the hub's JSON protocol, the handshake included.
inline constexpr char HubFrameEnd = '\x1e';

/// The protocol's own numbers. Kinds that we don't use (streams) keep their number and are ignored by both ends.
enum class HubFrameType {
    Handshake = 0, ///< The first frame in each direction: it has no "type".
    Invocation = 1,
    Completion = 3,
    Ping = 6,
    Close = 7,
};

/// One frame of the hub's JSON protocol. Arguments and results stay JSON text: only the receiver knows their type,
/// and so they are parsed once.
struct HubFrame {
    HubFrameType Type = HubFrameType::Handshake;
    std::optional<std::string> InvocationId; ///< Present when the caller waits for a completion.
    std::string Target;
    std::vector<std::string> Arguments;
    std::optional<std::string> Result;
    std::optional<std::string> Error; ///< Of a refused handshake, a failed call or a close.
    bool AllowReconnect = false;
    std::string Protocol; ///< Only in the client's handshake, as is `Version`.
    int Version = 0;

    static HubFrame HandshakeRequest();
    static HubFrame HandshakeResponse(std::optional<std::string> error = std::nullopt);
    static HubFrame Invocation(std::string target, std::string argument, std::optional<std::string> invocationId = std::nullopt);
    static HubFrame Completion(std::string invocationId, std::optional<std::string> result = std::nullopt);
    static HubFrame FailedCompletion(std::string invocationId, std::string error);
    static HubFrame Ping();
    static HubFrame Close(std::optional<std::string> error = std::nullopt, bool allowReconnect = false);

    /// Reads one frame, without its end mark; absent when it is malformed. Unknown members are skipped. The inside of
    /// arguments and results is only checked for balance.
    static std::optional<HubFrame> Parse(std::string_view text);

    /// The frame as it travels, with its end mark.
    std::string ToText() const;

    bool operator==(const HubFrame&) const = default;
};

} // namespace Kwex::Realtime
