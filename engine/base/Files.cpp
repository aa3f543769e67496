/*
 * Reads, writes and locks files through Linux descriptors, and finds the folders that a program
 * uses. OpenFile owns one descriptor, and failed system calls mostly become a FileError worded
 * from errno. WriteFileWhole writes a temporary file beside the target and renames it;
 * RemoveHalfWrittenFiles clears away such files when a write was cut short.
 */
#include "engine/base/Files.h"

#include "engine/base/Errors.h"

#include <fmt/format.h>
#include <sys/file.h>
#include <sys/stat.h>

#include <algorithm>
#include <cstdlib>
#include <fcntl.h>
#include <fnmatch.h>
#include <unistd.h>
#include <vector>

namespace Orbis {

namespace fs = std::filesystem;

[[noreturn]] static void Fail(std::string_view action, const fs::path& path)
{
    throw FileError(fmt::format("{} could not be {}: {}.", path.string(), action, std::generic_category().message(errno)));
}

OpenFile::OpenFile(fs::path file, int flags) : Path(std::move(file)), Descriptor(open(Path.c_str(), flags | O_CLOEXEC, 0600))
{
    // When this throws, the destructor doesn't run, so a negative descriptor is never closed.
    if (Descriptor < 0)
        Fail("opened", Path);
}

OpenFile::~OpenFile()
{
    close(Descriptor);
}

std::string OpenFile::ReadAll() const
{
    struct stat facts{};
    fstat(Descriptor, &facts);
    // A file of 5 bytes gets 6: the first read can fill 5 and the next returns 0. If the size was
    // reported too small, the buffer doubles whenever it is full.
    std::string content(static_cast<std::size_t>(facts.st_size) + 1, '\0'); // one more, to meet the end without growing
    std::size_t filled = 0;
    while (const ssize_t count = read(Descriptor, content.data() + filled, content.size() - filled)) {
        if (count < 0 && errno != EINTR)
            Fail("read", Path);
        // An interrupted read returns -1, which counts as nothing read, and the loop tries again.
        filled += static_cast<std::size_t>(std::max<ssize_t>(count, 0));
        if (filled == content.size())
            content.resize(2 * filled);
    }
    content.resize(filled);
    return content;
}

void OpenFile::Write(std::string_view content) const
{
    while (!content.empty()) {
        const ssize_t count = write(Descriptor, content.data(), content.size());
        if (count < 0 && errno != EINTR)
            Fail("written", Path);
        content.remove_prefix(static_cast<std::size_t>(std::max<ssize_t>(count, 0)));
    }
}

void OpenFile::Sync() const
{
    if (fsync(Descriptor) != 0)
        Fail("written", Path);
}

bool OpenFile::TryLock() const
{
    // Doesn't wait: false if another open descriptor holds the lock. The lock goes when the
    // descriptor is closed, so the OpenFile must live as long as the lock is needed.
    return flock(Descriptor, LOCK_EX | LOCK_NB) == 0;
}

std::string ReadFile(const fs::path& file)
{
    return OpenFile(file, O_RDONLY).ReadAll();
}

void WriteFileWhole(const fs::path& file, std::string_view content)
{
    const fs::path temporary = fmt::format("{}.{}.{}", file.string(), gettid(), HalfWritten); // writers side by side don't mix
    try {
        const OpenFile written(temporary, O_WRONLY | O_CREAT | O_TRUNC);
        written.Write(content);
        // The content must reach the disk before the rename; otherwise a power cut could leave the
        // new name on an incomplete file. Readers see either the old file or the new one.
        written.Sync();
        if (rename(temporary.c_str(), file.c_str()) != 0)
            Fail("replaced", file);
    } catch (const FileError&) {
        unlink(temporary.c_str());
        throw;
    }
    // Makes the rename itself last. If this throws, the file has already been replaced. The path
    // is made absolute because a bare file name has no parent.
    SyncFolder(fs::absolute(file).parent_path());
}

void RemoveHalfWrittenFiles(const fs::path& folder, std::string_view ending)
{
    // For the ending "tmp" this matches "save.json.4711.tmp", the form that WriteFileWhole gives
    // its temporary files.
    const std::string pattern = fmt::format("*.[0-9]*.{}", ending);
    std::error_code ignored;
    std::vector<fs::path> left;
    const auto note = [&](const fs::directory_entry& entry) {
        if (fnmatch(pattern.c_str(), entry.path().filename().c_str(), 0) == 0)
            left.push_back(entry.path());
    };
    constexpr auto options = fs::directory_options::skip_permission_denied;
    std::ranges::for_each(fs::recursive_directory_iterator(folder, options, ignored), note);
    // Writing a file named like the folder leaves its temporary beside the folder, not in it, so
    // the siblings are looked through as well.
    for (const fs::directory_entry& entry : fs::directory_iterator(folder.parent_path(), options, ignored))
        if (entry.path().filename().native().starts_with(folder.filename().native() + "."))
            note(entry);
    // Removed only after both walks, so that no folder changes while it is being listed.
    for (const fs::path& file : left)
        fs::remove(file, ignored);
}

void MakePrivateFolder(const fs::path& folder)
{
    std::error_code unreadable;
    if (folder.empty() || fs::is_directory(folder, unreadable))
        return;
    MakePrivateFolder(folder.parent_path());
    // Another process may make the folder between the test above and this call, so finding it
    // there is a success.
    if (mkdir(folder.c_str(), 0700) != 0 && !(errno == EEXIST && fs::is_directory(folder, unreadable)))
        Fail("made", folder);
}

void SyncFolder(const fs::path& folder)
{
    OpenFile(folder, O_RDONLY | O_DIRECTORY).Sync();
}

fs::path FindProgramHome()
{
    const fs::path program = fs::read_symlink("/proc/self/exe");
    // For /opt/game/bin/run this tries /opt/game/bin, /opt/game and /opt, nearest first, and stops
    // before the root.
    for (fs::path folder = program.parent_path(); folder.has_relative_path(); folder = folder.parent_path())
        if (fs::is_directory(folder / "content"))
            return folder;
    throw FileError(fmt::format("No folder above {} holds the folder content.", program.string()));
}

fs::path UserDataFolder(std::string_view program)
{
    // A variable that is set but empty counts as unset.
    if (const char* const data = std::getenv("XDG_DATA_HOME"); data && *data)
        return fs::path(data) / program;
    if (const char* const home = std::getenv("HOME"); home && *home)
        return fs::path(home) / ".local/share" / program;
    return FindProgramHome() / "build/data" / program;
}

TemporaryFolder::TemporaryFolder()
{
    std::string pattern = fs::temp_directory_path() / "orbis-XXXXXX";
    // mkdtemp replaces the six X in place, so the pattern holds the real path afterwards.
    if (!mkdtemp(pattern.data()))
        Fail("made", pattern);
    Folder = pattern;
}

TemporaryFolder::~TemporaryFolder()
{
    std::error_code ignored;
    fs::remove_all(Folder, ignored);
}

} // namespace Orbis
