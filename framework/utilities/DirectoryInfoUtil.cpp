/*
 * Copies a folder file by file, going into subfolders only when asked, and turns the file system
 * library's exceptions into the engine's FileError.
 */
#include "framework/utilities/DirectoryInfoUtil.h"

#include "engine/base/Errors.h"
#include "engine/base/Files.h"
#include "framework/Tamber.h"

#include <vector>

namespace Kwex::Tamber {

namespace fs = std::filesystem;

void DirectoryInfoUtil::CopyDirectory(const fs::path& source, const fs::path& destination, bool recursive)
try {
    if (!fs::is_directory(source))
        throw FileError("Source directory not found: " + fs::absolute(source).string());
    const std::vector<fs::directory_entry> entries(fs::directory_iterator(source), {}); // first: the copy may lie inside
    MakePrivateFolder(destination);
    for (const fs::directory_entry& entry : entries) {
        // Without options copy_file fails where the target exists, so nothing is overwritten and
        // the copy ends there.
        if (!entry.is_directory())
            fs::copy_file(entry, destination / entry.path().filename());
        else if (recursive)
            CopyDirectory(entry, destination / entry.path().filename(), true);
    }
} catch (const fs::filesystem_error& error) {
    throw FileError(error.what());
}

} // namespace Kwex::Tamber
