#include "tools/pictures/Sources.h"

#include "engine/assets/Folders.h"
#include "engine/base/Files.h"
#include "engine/base/Text.h"

#include <map>
#include <set>

namespace RoundPictures {

using namespace Orbis;

namespace {

/// By their text alone, as reading the templates would take longer than all that a build may spend on finding nothing to do.
class Gatherer {
public:
    explicit Gatherer(const Folders& folders) : Places(folders) {}

    void Add(const std::string& key)
    {
        const std::optional<std::filesystem::path> file = Places.Find(key);
        if (!file || !Files.insert(*file).second)
            return;
        const std::string text = ReadFile(*file);
        for (const std::string_view word : Split(text, '"')) {
            if (word.starts_with("templates/") || word.starts_with("materials/"))
                Add(std::string(word.substr(0, word.find('#'))));
            else if (word.starts_with("meshes/"))
                Meshes.emplace(word.substr(word.find('/') + 1));
            else if (key.starts_with("toys/pictures/")) // a mesh's name stands there by itself
                Meshes.emplace(word);
        }
    }

    /// Such a file begins a line with each mesh's name.
    void AddMeshFiles()
    {
        for (const std::string& key : Places.List("toys/meshes")) {
            const std::string text = ReadFile(*Places.Find(key));
            for (const std::string_view line : Split(text, '\n'))
                if (const std::string_view entry = Trim(line); entry.starts_with('"') && Meshes.contains(Split(entry, '"')[1]))
                    Files.insert(*Places.Find(key));
        }
    }

    std::set<std::filesystem::path> Files;

private:
    const Folders& Places;
    std::set<std::string, std::less<>> Meshes;
};

} // namespace

std::vector<std::filesystem::path> SourcesOf(const std::string& key, const Folders& folders)
{
    Gatherer gatherer(folders);
    gatherer.Add(key);
    gatherer.AddMeshFiles();
    for (const char* const common : {"shaders/Common.glsl", "shaders/Toy.glsl", "shaders/Sky.glsl", "toys/fellow.json"})
        if (const auto file = folders.Find(common))
            gatherer.Files.insert(*file);
    return {gatherer.Files.begin(), gatherer.Files.end()};
}

} // namespace RoundPictures
