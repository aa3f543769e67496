#pragma once
#include <filesystem>

namespace Kwex::Tamber::DirectoryInfoUtil {

/// Never overwrites. A failure throws FileError, and what was copied before it stays.
void CopyDirectory(const std::filesystem::path& source, const std::filesystem::path& destination, bool recursive);

} // namespace Kwex::Tamber::DirectoryInfoUtil
