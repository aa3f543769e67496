#pragma once
#include "game/Valdor.h"

#include <filesystem>
#include <string>

namespace Kwex::Valdor {

/// Sets the switches of the local backend, as `./play --switch` does.
class BackendControl {
public:
    /// The one that ./play has found or started. Throws where the game plays against another.
    static BackendControl OfThisRun();

    /// The folder in which the backend says where it listens.
    explicit BackendControl(const std::filesystem::path& backendFolder);

    /// Waits for the answer. Throws the backend's sentence where it refuses.
    std::string Ask(const std::string& line) const;

private:
    std::string Key;
    std::uint16_t Port = 0;
};

} // namespace Kwex::Valdor
