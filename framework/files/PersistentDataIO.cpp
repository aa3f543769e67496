/*
 * Serves files below one root folder as tasks run on a WorkScope. Most operations pass through
 * WorkOn, which takes the storage lock shared and resolves the path before the actual work starts.
 * DeleteAll takes the same lock alone and raises the erasure count, by which a write asked for
 * earlier knows that it is stale. Exists touches neither lock nor scope and answers on the calling
 * thread.
 */
#include "framework/files/PersistentDataIO.h"

#include "engine/base/Files.h"
#include "engine/base/Text.h"
#include "framework/logging/Log.h"
#include "framework/utilities/TextForms.h"

#include <fnmatch.h>

namespace Kwex::Tamber {

namespace fs = std::filesystem;

// Only a FileError becomes an empty result. A path that leads out of the root is refused earlier,
// in WorkOn, and so fails the task even for a load.
static std::optional<std::string> TryRead(const fs::path& file, const Log::Place& place)
{
    try {
        return ReadFile(file);
    } catch (const FileError&) {
        Log::E(std::current_exception(), place);
        return std::nullopt;
    }
}

PersistentDataIO::PersistentDataIO(const fs::path& persistentDataPath, Ref<StorageLock> lock, Ref<WorkScope> scope)
    : Root(persistentDataPath), Lock(std::move(lock)), Scope(std::move(scope))
{
}

/// Files are replaced whole, so operations need not exclude each other: only erasing.
template <class Work>
auto PersistentDataIO::WorkOn(std::string path, Work work)
{
    // The job holds a reference to this object, so Root and Lock outlive a caller that lets go
    // early.
    return Scope->Run([self = Ref(this), path = std::move(path), work = std::move(work)] {
        const std::shared_lock lock(self->Lock->Mutex);
        return work(self->Root.CombinePath(path));
    });
}

Task<std::optional<std::string>> PersistentDataIO::LoadText(std::string path)
{
    // The place is taken here, so that the log line points to the load and not to TryRead.
    return WorkOn(std::move(path), [place = Log::Place::current()](const fs::path& file) {
        const std::optional<std::string> bytes = TryRead(file, place);
        return bytes ? ByteExtension::EncodeUTF8(*bytes) : bytes;
    });
}

Task<std::optional<std::string>> PersistentDataIO::LoadBytes(std::string path)
{
    return WorkOn(std::move(path), [place = Log::Place::current()](const fs::path& file) { return TryRead(file, place); });
}

Task<> PersistentDataIO::WriteText(std::string path, std::string data)
{
    if (!IsValidUtf8(data))
        throw ArgumentError("The text is not valid UTF-8: write it as bytes.");
    co_await WriteBytes(std::move(path), std::move(data));
}

Task<> PersistentDataIO::WriteBytes(std::string path, std::string data)
{
    // The count is read when the write is asked for, not when it runs. Asked for at 3 and run
    // after a DeleteAll has made it 4, the write returns without touching the disk, and its task
    // still succeeds. The shared lock keeps the count still between the check and the write.
    return WorkOn(std::move(path), [data = std::move(data), lock = Lock, erasures = Lock->Erasures.load()](const fs::path& file) {
        if (lock->Erasures != erasures)
            return;
        MakePrivateFolder(file.parent_path());
        WriteFileWhole(file, data);
    });
}

Task<IPersistentDataIO::FileList> PersistentDataIO::EnumerateFiles(
    std::string directory, std::string searchPattern, SearchOption option)
{
    const FileInfoList files = co_await GetFiles(std::move(directory), std::move(searchPattern), option);
    co_return files ? FileList({files->begin(), files->end()}) : std::nullopt;
}

Task<IPersistentDataIO::FileInfoList> PersistentDataIO::GetFiles(
    std::string directory, std::string searchPattern, SearchOption option)
{
    return WorkOn(std::move(directory), [pattern = std::move(searchPattern), option](const fs::path& folder) -> FileInfoList {
        if (!fs::is_directory(folder))
            return std::nullopt;
        std::vector<fs::directory_entry> files;
        for (fs::recursive_directory_iterator entry(folder), end; entry != end; ++entry) {
            // Stepping to the next entry sets the flag again, so it has to be cleared for each
            // one.
            if (option == SearchOption::TopDirectoryOnly)
                entry.disable_recursion_pending();
            // The pattern is held against the bare file name. Folders are left out of the list but
            // still walked into.
            if (!entry->is_directory() && fnmatch(pattern.c_str(), entry->path().filename().c_str(), 0) == 0)
                files.push_back(*entry);
        }
        std::ranges::sort(files);
        return files;
    });
}

Task<> PersistentDataIO::Delete(std::string path)
{
    return WorkOn(std::move(path), [](const fs::path& resolved) {
        // remove_all doesn't throw for a missing path but returns 0, the number of things removed.
        if (fs::remove_all(resolved) == 0)
            throw FileError("O arquivo '" + resolved.string() + "' não existe.");
    });
}

Task<> PersistentDataIO::DeleteAll()
{
    return Scope->Run([self = Ref(this)] {
        const std::unique_lock lock(self->Lock->Mutex);
        // Counted under the exclusive lock and before the removal, so waiting writes are dropped
        // even if remove_all throws halfway.
        self->Lock->Erasures++;
        fs::remove_all(self->Root.Path());
        for (const fs::path& folder : self->Lock->KeptFolders)
            MakePrivateFolder(folder);
    });
}

bool PersistentDataIO::Exists(const std::string& path) const
{
    // With an error code, a path the system can't examine counts as absent instead of throwing.
    // CombinePath still throws for one outside the root.
    std::error_code unreadable;
    return fs::exists(Root.CombinePath(path), unreadable);
}

} // namespace Kwex::Tamber
