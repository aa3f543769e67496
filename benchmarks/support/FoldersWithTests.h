#pragma once
#include "engine/assets/Folders.h"
#include "engine/base/Files.h"

namespace Orbis {

/// Those of a throw-away player, with the scenes and templates of the tests.
inline Folders FoldersWithTests()
{
    Folders folders = Folders::ThrowAway();
    folders.ReadOnly.push_back(FindProgramHome() / "tests");
    return folders;
}

} // namespace Orbis
