/*
 * Gives a running program its content folders, which it searches in order by key, and one private
 * folder to write in. That folder is either claimed through a lock file or temporary, and the
 * Claim in the result holds it for as long as a copy of the Folders lives.
 */
#include "engine/assets/Folders.h"

#include "engine/base/Checked.h"
#include "engine/base/Files.h"
#include "engine/base/Text.h"

#include <fmt/format.h>
#include <sys/stat.h>

#include <fcntl.h>
#include <set>

namespace Orbis {

namespace fs = std::filesystem;

static std::vector<fs::path> ContentFolders()
{
    const fs::path home = FindProgramHome();
    return {home / "content", home / "build/made"};
}

/// The lock lies beside the folder, so that emptying the folder doesn't give it away.
static std::optional<Folders> TryClaim(const fs::path& folder)
{
    MakePrivateFolder(folder);
    // The folder must exist by now, since canonical throws otherwise. Through canonical, two
    // spellings of one folder lead to the same lock.
    const auto lock = std::make_shared<OpenFile>(fs::canonical(folder).string() + ".lock", O_RDWR | O_CREAT);
    if (!lock->TryLock())
        return std::nullopt;
    // Only with the lock held, or this would delete what another running program is still writing.
    RemoveHalfWrittenFiles(folder);
    return Folders{ContentFolders(), fs::canonical(folder), lock};
}

Folders Folders::OfThisMachine(std::string_view program)
{
    // Without a last number: while player-1 and player-2 are held, the next program gets player-3.
    for (int player = 1;; player++)
        if (auto folders = TryClaim(UserDataFolder(program) / fmt::format("player-{}", player))) {
            RemoveHalfWrittenFiles(folders->Private, FormerlyHalfWritten); // all in here is the program's
            return *folders;
        }
}

Folders Folders::ThrowAway()
{
    const auto folder = std::make_shared<TemporaryFolder>();
    const fs::path inside = folder->Path() / "player"; // what is kept beside it goes too
    MakePrivateFolder(inside);
    return {ContentFolders(), inside, folder};
}

Folders Folders::WithPrivate(const fs::path& folder)
{
    if (auto folders = TryClaim(folder))
        return *folders;
    throw FileError(fmt::format("Another running program holds the folder {}.", folder.string()));
}

bool Folders::IsKey(std::string_view key)
{
    // Whole parts are compared, so "a..b/c" is a key and "a/../c" is not.
    return !key.empty() && !key.starts_with('/') && key.find('\0') == key.npos && !Contains(Split(key, '/'), "..");
}

std::optional<fs::path> Folders::Find(std::string_view key) const
{
    std::error_code unreadable;
    if (IsKey(key))
        for (const fs::path& folder : ReadOnly)
            if (fs::is_regular_file(folder / key, unreadable))
                return folder / key;
    return std::nullopt;
}

std::vector<std::string> Folders::List(std::string_view folder) const
{
    std::set<std::string> keys;
    for (const fs::path& root : ReadOnly) {
        std::error_code missing;
        // A root without this folder gives an empty iteration. The set merges a key that several
        // roots have.
        for (const fs::directory_entry& entry : fs::recursive_directory_iterator(root / folder, missing))
            if (entry.is_regular_file())
                keys.insert(entry.path().lexically_relative(root));
    }
    return {keys.begin(), keys.end()};
}

DateTime CreationTime(const fs::path& file)
{
    struct statx facts{};
    if (statx(AT_FDCWD, file.c_str(), 0, STATX_BTIME | STATX_MTIME, &facts) != 0)
        throw FileError(fmt::format("There is no file {}.", file.string()));
    // stx_mask tells what the file system really filled in.
    const statx_timestamp time = facts.stx_mask & STATX_BTIME ? facts.stx_btime : facts.stx_mtime;
    // A tick is 100 ns, so 250,000,000 ns become 2,500,000 ticks.
    return DateTime::UnixEpoch() + TimeSpan{time.tv_sec * TimeSpan::TicksPerSecond + time.tv_nsec / 100};
}

} // namespace Orbis
