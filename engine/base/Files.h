#pragma once
#include <filesystem>
#include <string>
#include <string_view>

// All of these throw FileError with the path and the system's reason.
namespace Orbis {

std::string ReadFile(const std::filesystem::path& file);

/// Whoever reads, also after a crash or a power cut, finds the old content or the new. Only the user may read it.
void WriteFileWhole(const std::filesystem::path& file, std::string_view content);

/// How half-written files end, and how they did in earlier versions. A file of the user's own may end like the latter.
constexpr std::string_view HalfWritten = "orbis-part";
constexpr std::string_view FormerlyHalfWritten = "new";

/// Takes away what WriteFileWhole, when it was killed, has left in a folder or below, or beside it under the folder's name and a
/// dot. For who has just locked it.
void RemoveHalfWrittenFiles(const std::filesystem::path& folder, std::string_view ending = HalfWritten);

/// With all that is missing above it. Only the user may enter what is made.
void MakePrivateFolder(const std::filesystem::path& folder);

/// Makes what was created, renamed or removed in the folder outlast a power cut.
void SyncFolder(const std::filesystem::path& folder);

/// The nearest folder above the running program that holds `content/`.
std::filesystem::path FindProgramHome();

/// The user's own folder for the data of the named program.
std::filesystem::path UserDataFolder(std::string_view program);

/// An open file of the system, closed with this object.
class OpenFile {
public:
    /// Flags are those of open(2). What is created is the user's alone.
    OpenFile(std::filesystem::path file, int flags);
    OpenFile(const OpenFile&) = delete;
    ~OpenFile();

    std::string ReadAll() const;
    void Write(std::string_view content) const;
    void Sync() const;

    /// False while another program, or another OpenFile, holds the lock. It ends with this object or the process.
    bool TryLock() const;

private:
    std::filesystem::path Path;
    int Descriptor;
};

/// A new, empty folder that goes, with all in it, when this object does.
class TemporaryFolder {
public:
    TemporaryFolder();
    TemporaryFolder(const TemporaryFolder&) = delete;
    ~TemporaryFolder();

    const std::filesystem::path& Path() const { return Folder; }

private:
    std::filesystem::path Folder;
};

} // namespace Orbis
