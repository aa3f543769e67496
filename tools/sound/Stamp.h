#pragma once

#include <filesystem>
#include <string>
#include <vector>

namespace SoundMaking {

/// Remembers from which texts some files were made. It goes by content, not by dates: the output folder is shared by all
/// build presets and outlives fresh checkouts.
class Stamp {
public:
    Stamp(std::filesystem::path file, const std::vector<std::filesystem::path>& inputs);

    /// The inputs are as they were at the last Write, and all that was made then is still there.
    bool IsUpToDate() const;

    /// The made files lie below the stamp's folder.
    void Write(const std::vector<std::filesystem::path>& made) const;

private:
    std::filesystem::path File;
    std::string Hash;
};

} // namespace SoundMaking
