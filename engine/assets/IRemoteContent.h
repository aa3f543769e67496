#pragma once
#include "engine/tasks/Task.h"

#include <cstdint>
#include <optional>
#include <string>

namespace Orbis {

/// Content that doesn't come with the program. The engine makes no web requests itself.
class IRemoteContent {
public:
    virtual ~IRemoteContent() = default;

    /// In bytes; nothing for a file that isn't on offer.
    virtual std::optional<std::int64_t> SizeOf(const std::string& fileKey) const = 0;
    virtual Task<std::string> Fetch(std::string fileKey) = 0;
};

} // namespace Orbis
