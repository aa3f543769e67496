#pragma once
#include "framework/files/RootFolder.h"
#include "framework/files/StorageLock.h"
#include "framework/threads/WorkScope.h"

#include <optional>

namespace Kwex::Tamber {

enum class SearchOption { TopDirectoryOnly, AllDirectories };

/// Files in the program's private folder, worked on away from the main thread. A path is relative to the folder or a full
/// one inside it; any other is refused. What goes wrong fails the task, but for the loads.
class IPersistentDataIO {
public:
    using FileList = std::optional<std::vector<std::filesystem::path>>;
    using FileInfoList = std::optional<std::vector<std::filesystem::directory_entry>>;

    virtual ~IPersistentDataIO() = default;

    /// Nothing, and a line in the log, where the file can't be read.
    virtual Task<std::optional<std::string>> LoadText(std::string path) = 0;
    virtual Task<std::optional<std::string>> LoadBytes(std::string path) = 0;

    /// Makes missing folders. Readers find the old content or the new, also after a crash.
    virtual Task<> WriteText(std::string path, std::string data) = 0;
    virtual Task<> WriteBytes(std::string path, std::string data) = 0;

    /// Full paths, sorted; nothing where the folder doesn't exist. The pattern knows "*" and "?".
    virtual Task<FileList> EnumerateFiles(
        std::string directory, std::string searchPattern = "*", SearchOption option = SearchOption::TopDirectoryOnly)
        = 0;

    /// The same with what the system knows of each: its size, its time.
    virtual Task<FileInfoList> GetFiles(
        std::string directory, std::string searchPattern = "*", SearchOption option = SearchOption::TopDirectoryOnly)
        = 0;

    /// A file, or a folder with all in it.
    virtual Task<> Delete(std::string path) = 0;

    /// Everything, the document store's files too.
    virtual Task<> DeleteAll() = 0;

    /// A file or a folder. It waits for no write.
    virtual bool Exists(const std::string& path) const = 0;
};

class PersistentDataIO final : public Shared, public IPersistentDataIO {
public:
    explicit PersistentDataIO(const std::filesystem::path& persistentDataPath, Ref<StorageLock> lock = MakeRef<StorageLock>(),
        Ref<WorkScope> scope = MakeRef<WorkScope>());

    Task<std::optional<std::string>> LoadText(std::string path) override;
    Task<std::optional<std::string>> LoadBytes(std::string path) override;
    Task<> WriteText(std::string path, std::string data) override;
    Task<> WriteBytes(std::string path, std::string data) override;
    Task<FileList> EnumerateFiles(
        std::string directory, std::string searchPattern = "*", SearchOption option = SearchOption::TopDirectoryOnly) override;
    Task<FileInfoList> GetFiles(
        std::string directory, std::string searchPattern = "*", SearchOption option = SearchOption::TopDirectoryOnly) override;
    Task<> Delete(std::string path) override;
    Task<> DeleteAll() override;
    bool Exists(const std::string& path) const override;

private:
    template <class Work>
    auto WorkOn(std::string path, Work work);

    RootFolder Root;
    Ref<StorageLock> Lock;
    Ref<WorkScope> Scope;
};

} // namespace Kwex::Tamber
