/*
 * Confines paths to one folder by their text alone: the root is normalised once, and a path is
 * accepted if its normal form begins with all components of the root.
 */
#include "framework/files/RootFolder.h"

#include "engine/base/Errors.h"

#include <algorithm>

namespace Kwex::Tamber {

namespace fs = std::filesystem;

// Adding an empty part and taking the parent evens out a final slash: "/data" and "/data/" both
// become "/data".
RootFolder::RootFolder(const fs::path& folder) : Root((fs::absolute(folder) / "").lexically_normal().parent_path()) {}

bool RootFolder::Holds(const fs::path& path) const
{
    const fs::path normal = path.lexically_normal();
    const bool endsEarly = path.native().find('\0') != std::string::npos; // the system would read only up to there
    return !endsEarly && std::mismatch(Root.begin(), Root.end(), normal.begin(), normal.end()).first == Root.end();
}

fs::path RootFolder::CombinePath(const std::string& path) const
{
    if (!Holds(path) && (path.starts_with('/') || path.starts_with('\\')))
        throw InvalidOperationError("path starts with / or \\");
    // A full path on the right replaces Root, so one inside comes through unchanged. Under
    // "/data", "a/../../x" becomes "/x" and is refused.
    const fs::path combined = Root / path;
    if (!Holds(combined))
        throw InvalidOperationError("The path leads out of its root folder.");
    return combined.lexically_normal();
}

} // namespace Kwex::Tamber
