// check-content: tells every mistake in the content, and all that nothing uses.
#include "engine/base/Files.h"
#include "engine/base/Text.h"
#include "engine/host/Engine.h"
#include "tests/scenes/Steps.h"
#include "tools/content/ContentChecker.h"

#include <fmt/format.h>

// Returns 0 only if there are no mistakes and nothing newly unused, so a build step can go by the
// exit code. Entries in KnownUnused are printed but don't fail the run.
int main()
{
    using namespace Orbis;
    const std::filesystem::path home = FindProgramHome();
    Folders folders = Folders::ThrowAway();
    folders.ReadOnly.push_back(home / "tests");
    Engine engine(std::move(folders));

    // Declared after the engine, so it is destroyed before it.
    ContentChecker checker(home / "content",
        {home / "engine", home / "framework", home / "realtime", home / "game", home / "backend", home / "tools/sound"});
    // All rules and known names have to be in the checker before Run.
    AddGameRules(checker);
    const std::string known = ReadFile(home / "tools/content/known-unused.txt");
    // Empty lines and those starting with # are skipped. The lines are views into the text, which
    // therefore has to outlive the loop.
    for (const std::string_view line : Split(known, '\n'))
        if (!line.empty() && !line.starts_with('#'))
            checker.KnownUnused.emplace(line);
    checker.Run();
    for (const std::string& name : checker.KnownUnused)
        fmt::print("unused, and known: {}\n", name);
    for (const std::string& name : checker.Unused)
        fmt::print("unused: {}\n", name);
    for (const std::string& mistake : checker.Mistakes)
        fmt::print("{}\n", mistake);
    fmt::print("Mistakes in the content: {}.\n", checker.Mistakes.size());
    return checker.Mistakes.empty() && checker.Unused.empty() ? 0 : 1;
}
