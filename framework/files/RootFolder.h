#pragma once
#include "framework/Tamber.h"

#include <filesystem>
#include <string>

namespace Kwex::Tamber {

/// A folder that the paths given to it cannot leave.
class RootFolder {
public:
    explicit RootFolder(const std::filesystem::path& folder);

    const std::filesystem::path& Path() const { return Root; }

    /// Whether a full path lies inside, by whole components: "/root-other" and "/root/../x" don't.
    bool Holds(const std::filesystem::path& path) const;

    /// Takes a relative path, or a full one inside. Throws InvalidOperationError for any that leads outside.
    std::filesystem::path CombinePath(const std::string& path) const;

private:
    std::filesystem::path Root;
};

} // namespace Kwex::Tamber
