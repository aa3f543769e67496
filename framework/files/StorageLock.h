#pragma once
#include "engine/base/Shared.h"
#include "framework/Tamber.h"

#include <filesystem>
#include <shared_mutex>
#include <vector>

namespace Kwex::Tamber {

/// One lock over all that the program keeps, the document store included. Reading and writing share it; erasing has it
/// alone, so that no write under way brings erased data back or finds its folder gone.
struct StorageLock final : Shared {
    std::shared_mutex Mutex;

    /// What erasing everything makes again, empty. Changed only by one who has the lock alone.
    std::vector<std::filesystem::path> KeptFolders;
};

} // namespace Kwex::Tamber
