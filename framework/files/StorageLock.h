#pragma once
#include "engine/base/Shared.h"
#include "framework/Tamber.h"

#include <atomic>
#include <filesystem>
#include <shared_mutex>
#include <vector>

namespace Kwex::Tamber {

/// One lock over all that the program keeps, the document store included. Reading and writing share it; erasing has it
/// alone, so that no write under way brings erased data back or finds its folder gone.
struct StorageLock final : Shared {
    std::shared_mutex Mutex;

    /// How often everything was erased. A write notes it when it is asked for, and is dropped if it has changed by its turn.
    std::atomic<unsigned> Erasures = 0;

    /// What erasing everything makes again, empty. Changed only by one who has the lock alone.
    std::vector<std::filesystem::path> KeptFolders;
};

} // namespace Kwex::Tamber
