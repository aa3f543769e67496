#pragma once
#include <filesystem>
#include <string>
#include <vector>

namespace Orbis {
struct Folders;
}

namespace RoundPictures {

/// The content files that decide how a template looks: those it names, directly or not, the toys it uses, and the shaders.
std::vector<std::filesystem::path> SourcesOf(const std::string& key, const Orbis::Folders& folders);

} // namespace RoundPictures
