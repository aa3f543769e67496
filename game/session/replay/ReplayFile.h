#pragma once
#include "game/domain/Record.h"

#include <filesystem>
#include <fstream>
#include <optional>

namespace Kwex::Valdor {

enum class ReplayTipo : std::uint8_t {
    // The payload is the record as JSON.
    DispatchPartyUpdateToListeners = 128,
    DispatchPartyJoinToListeners = 129,
    DispatchMatchResultToListeners = 130,
    DispatchRoundResultToListeners = 131,
    // The packet's type in one byte, then all after its application byte.
    OnGamePacketReceived = 132,
    OnSessionPacketReceived = 133,
    // None.
    OnPacketError = 135,
};

/// A recording is a row of these and nothing else: the delay as a double of milliseconds, the type in a byte, the payload's
/// length in four, the payload.
struct ReplayRecord {
    std::string ToBytes() const;

    TimeSpan Delay; // since the record before
    ReplayTipo Type{};
    std::string Payload;
};

class ReplayReader {
public:
    /// Of the file in the folder that was created last. Throws where there is none.
    static ReplayReader OfNewestIn(const std::filesystem::path& folder);

    explicit ReplayReader(const std::filesystem::path& file);

    /// Nothing at the file's end. Throws where a record is cut, or claims a length that the file doesn't hold.
    std::optional<ReplayRecord> Next();

private:
    std::string Read(std::int64_t count);

    std::ifstream Stream;
    std::int64_t BytesLeft = 0;
};

} // namespace Kwex::Valdor
