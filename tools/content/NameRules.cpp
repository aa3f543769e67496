/*
 * Settles uses that a search for whole file names would miss, and finds toys that nothing names.
 * Scores and worlds are marked as used through the files that depend on them. Toys are definitions
 * inside shared files, so they are compared one by one with the quoted words of all JSON content.
 * These rules run at the close.
 */
#include "tools/content/NameRules.h"

#include "engine/assets/Folders.h"
#include "engine/base/Authored.h"
#include "engine/base/Files.h"
#include "engine/base/Text.h"
#include "engine/toys/ToyRecipes.h"
#include "tools/content/ContentChecker.h"

namespace Orbis {
namespace {

Folders OwnContent()
{
    return {{FindProgramHome() / "content"}};
}

void NoteScoresInUse(ContentChecker& checker)
{
    // A score counts as used when the .ogg of the same name is, so this must wait until the uses
    // of recordings are known.
    for (const std::string& score : OwnContent().List("sound/music"))
        if (checker.IsUsed(std::filesystem::path(score).replace_extension(".ogg")))
            checker.NoteUsed(score);
}

void NoteWorldsOfPictures(ContentChecker& checker)
{
    for (const auto& [name, picture] : Authored::Read(FindProgramHome() / "content/backend/pictures.json").Members())
        if (picture.Has("World"))
            checker.NoteUsed(picture["World"].Text());
}

/// "Coin" of "meshes/Coin", and "coin" of "toys/coin@64+shadow".
std::string_view NameOfToy(std::string_view word)
{
    // Without a slash, rfind gives npos, and adding 1 wraps to 0, so the whole word is kept.
    const std::string_view name = word.substr(word.rfind('/') + 1);
    return name.substr(0, name.find_first_of("@+"));
}

/// All that stands in quotes, but for the names of members.
std::set<std::string, std::less<>> ListNamedToys(const Folders& content)
{
    std::set<std::string, std::less<>> named;
    for (const std::string& key : content.List("")) {
        if (!key.ends_with(".json"))
            continue;
        const std::string text = ReadFile(*content.Find(key));
        const std::vector<std::string_view> words = Split(text, '"');
        // Splitting {"Mesh":"toys/coin@64"} gives {, Mesh, :, toys/coin@64 and }. Mesh is skipped
        // for the colon after it, and coin is kept. Without that test a toy's own definition would
        // count as its use. Punctuation between quotes gets in too, but matches no toy's name.
        for (std::size_t i = 0; i + 1 < words.size(); i++)
            if (!words[i + 1].starts_with(':'))
                named.emplace(NameOfToy(words[i]));
    }
    return named;
}

void ListUnusedToys(ContentChecker& checker)
{
    const Folders content = OwnContent();
    const std::set<std::string, std::less<>> named = ListNamedToys(content);
    const auto check = [&](const std::string& file, const Authored& toys) {
        for (const std::string& name : toys.Names())
            if (!named.contains(name))
                checker.Unused.push_back(file + '#' + name);
    };
    // Mesh files keep their toys under "Meshes", while motif files have them at the top level.
    for (const std::string& key : content.List(ToyRecipes::MeshesFolder))
        check(key, Authored::Read(*content.Find(key))["Meshes"]);
    for (const std::string& key : content.List(ToyRecipes::MotifsFolder))
        check(key, Authored::Read(*content.Find(key)));
}

} // namespace

void AddNameRules(ContentChecker& checker)
{
    checker.NoteUsed("toys/"); // all files are read together
    checker.ClosingRules.emplace_back(NoteScoresInUse);
    checker.ClosingRules.emplace_back(NoteWorldsOfPictures);
    // Needed because the mark on toys/ covers whole files and says nothing of the single toys in
    // them.
    checker.ClosingRules.emplace_back(ListUnusedToys);
}

} // namespace Orbis
