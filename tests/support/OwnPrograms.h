#pragma once
#include "engine/base/Files.h"

#include <cstdlib>

namespace Orbis {

/// While it lives, no program of the machine is found by its name, only those that are added.
class OwnPrograms {
public:
    OwnPrograms() { setenv("PATH", Folder.Path().c_str(), 1); }
    OwnPrograms(const OwnPrograms&) = delete;
    ~OwnPrograms() { setenv("PATH", Former.c_str(), 1); }

    /// Gives its path.
    std::filesystem::path Add(const std::string& name, const std::string& script) const
    {
        const std::filesystem::path program = Folder.Path() / name;
        WriteFileWhole(program, "#!/bin/sh\n" + script + "\n");
        std::filesystem::permissions(program, std::filesystem::perms::owner_all);
        return program;
    }

private:
    const TemporaryFolder Folder;
    const std::string Former = std::getenv("PATH");
};

} // namespace Orbis
