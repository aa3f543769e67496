/*
 * Keeps one unchanging set of recipes that all threads share, and replaces it when a new run finds
 * other files or other times of writing. Current() makes that check under a lock, and ReadRecipes
 * gathers every file's bytes for the fingerprint while it reads. Whoever still holds an older set
 * keeps it alive through the pointer.
 */
#include "engine/toys/ToyRecipes.h"

#include "engine/assets/AssetFile.h"
#include "engine/host/Engine.h"
#include "engine/host/RunNumber.h"

#include <mutex>

namespace Orbis {

namespace {

using FileVersions = std::vector<std::pair<std::filesystem::path, std::filesystem::file_time_type>>;

// A key without a file is left out, so a file that comes or goes changes the list just as a new
// time does.
FileVersions VersionsOf(const Folders& folders, const std::vector<std::string>& keys)
{
    FileVersions versions;
    for (const std::string& key : keys)
        if (const auto file = folders.Find(key))
            versions.emplace_back(*file, std::filesystem::last_write_time(*file));
    return versions;
}

/// Past the asset store, which belongs to the main thread.
ToyRecipes ReadRecipes(const Folders& folders)
{
    std::string all;
    const auto read = [&](const std::string& key) {
        const AssetFile file(key, folders.Find(key));
        all += file.Bytes();
        return file.Text();
    };
    std::vector<Authored> meshFiles;
    for (const std::string& key : folders.List(ToyRecipes::MeshesFolder))
        meshFiles.push_back(read(key));
    NamedTexts motifs;
    for (const std::string& key : folders.List(ToyRecipes::MotifsFolder))
        AddNamed(motifs, read(key));
    const Authored fellow = read(ToyRecipes::FellowKey);
    return {MeshText(meshFiles), std::move(motifs), fellow, std::hash<std::string>()(all)};
}

} // namespace

std::shared_ptr<const ToyRecipes> ToyRecipes::Current()
{
    static std::mutex guard;
    static int lastRun = 0;
    static FileVersions lastVersions;
    static std::shared_ptr<const ToyRecipes> last;

    const std::scoped_lock lock(guard);
    if (lastRun == RunNumber()) // each sprite of a toy asks, and the files are many
        return last;
    const Folders& folders = Engine::Current().Folders;
    // Noted before the reading: a file written in the meantime then differs from its noted time,
    // and the next run reads it again.
    FileVersions versions = VersionsOf(folders, folders.List("toys"));
    if (!last || versions != lastVersions) {
        last = std::make_shared<ToyRecipes>(ReadRecipes(folders));
        lastVersions = std::move(versions);
    }
    // Set last, so that after a failed reading the next call tries again.
    lastRun = RunNumber();
    return last;
}

} // namespace Orbis
