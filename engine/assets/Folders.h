#pragma once
#include "engine/base/DateTime.h"

#include <filesystem>
#include <memory>
#include <optional>
#include <string_view>
#include <vector>

namespace Orbis {

/// Where a running program reads what came with it, and where it keeps what is its own. Any thread may read it.
struct Folders {
    /// The authored content and what the build made of it, and the first player's folder of the named program that no
    /// running program holds: two players can share a desktop, and each finds their own data again.
    static Folders OfThisMachine(std::string_view program);

    /// The same content, with a private folder that goes when the last copy of this does.
    static Folders ThrowAway();

    /// The same content, with this private folder. Throws where another running program holds it.
    static Folders WithPrivate(const std::filesystem::path& folder);

    /// Stays inside whatever folder it is put under: not absolute, no "..".
    static bool IsKey(std::string_view key);

    /// The file with this key, its path below the first read-only folder that has it.
    std::optional<std::filesystem::path> Find(std::string_view key) const;

    /// The keys of all files below this folder of all read-only folders, sorted.
    std::vector<std::string> List(std::string_view folder) const;

    std::vector<std::filesystem::path> ReadOnly;
    std::filesystem::path Private;
    std::shared_ptr<void> Claim; // on the private folder
};

/// When the file was created; where the file system doesn't know, when it was last written.
DateTime CreationTime(const std::filesystem::path& file);

} // namespace Orbis
