#pragma once
#include "engine/base/Authored.h"
#include "engine/objects/SceneObject.h"

#include <deque>
#include <filesystem>
#include <set>

namespace Orbis {

/// Holds the content against itself and against the code, in the running engine: every file loads, every reference and
/// key resolves, and whatever nothing names is listed.
class ContentChecker {
public:
    /// The files whose keys begin and end like this are assets of this type.
    struct Kind {
        std::string_view Begin;
        std::string_view End;
        TypeGetter Type;
    };

    /// A check of its own for each object of each scene and template. It throws what it finds.
    using ObjectRule = std::function<void(SceneObject& object)>;

    /// The files below `content` are the ones that something should use.
    ContentChecker(std::filesystem::path content, std::vector<std::filesystem::path> sourceFolders);

    /// For files that another program reads without naming them: all whose keys begin like this.
    void NoteUsed(std::string beginning) { Used.insert(std::move(beginning)); }

    bool IsUsed(const std::string& key) const;

    void Run();

    /// Runs a check and notes what it throws, after the place unless it names one itself.
    void Attempt(std::string_view place, const std::function<void()>& check);

    /// Calls back for each match in the code, with its first group and "file:line". A match begins on a line that has the
    /// hint, and may go on to the end of the statement.
    void ForEachInCode(std::string_view hint, const std::string& pattern,
        const std::function<void(const std::string& found, const std::string& place)>& visit) const;

    /// While it goes through the tests' own scenes, which no player sees.
    bool IsOfTests = false;

    std::vector<Kind> Kinds;
    std::vector<ObjectRule> ObjectRules;

    /// For the objects of scenes, and of templates that are cloned as they are. One that others build on may leave things open.
    std::vector<ObjectRule> FinishedObjectRules;

    /// Checks of their own that come last, when all objects have been seen.
    std::vector<std::function<void(ContentChecker&)>> ClosingRules;

    /// What may go unused for now, as `Unused` names it. A name that isn't unused is a mistake, so that the list stays true.
    std::set<std::string> KnownUnused;

    std::set<std::string> Mistakes;
    std::vector<std::string> Unused; // but for the known

private:
    void CheckFile(const std::string& key);
    void CheckNamedAssets();
    void CheckObjects(const std::string& key, SceneObject& object);
    void CheckFinishedObjects(const std::string& key, SceneObject& object);
    void CheckKeysInCode(const std::vector<std::string>& keys);
    void SetKnownApart();
    std::string StatementFrom(std::size_t line) const;
    bool IsQuotedInCode(std::string_view text) const;

    std::filesystem::path Content;
    std::vector<std::pair<std::string, std::string>> CodeLines; // place and text
    std::deque<std::pair<Authored, const Type*>> Named;
    std::set<std::string, std::less<>> Used; // keys, and beginnings of keys that the code completes
};

/// What this game's content is made of, and the rules it follows.
void AddGameRules(ContentChecker& checker);

} // namespace Orbis
