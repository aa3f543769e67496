#include "tools/sound/Stamp.h"

#include <cerrno>
#include <cstdint>
#include <fstream>
#include <stdexcept>
#include <system_error>

namespace SoundMaking {

namespace {

std::string HashOf(const std::vector<std::filesystem::path>& inputs)
{
    std::uint64_t hash = 14695981039346656037u; // FNV-1a
    for (const auto& input : inputs) {
        std::ifstream text(input, std::ios::binary);
        if (!text)
            throw std::runtime_error("cannot read " + input.string());
        for (char letter = 0; text.get(letter);)
            hash = (hash ^ static_cast<unsigned char>(letter)) * 1099511628211u;
    }
    return std::to_string(hash);
}

} // namespace

Stamp::Stamp(std::filesystem::path file, const std::vector<std::filesystem::path>& inputs)
    : File(std::move(file)), Hash(HashOf(inputs))
{
}

bool Stamp::IsUpToDate() const
{
    std::ifstream text(File);
    std::string line;
    if (!std::getline(text, line) || line != Hash)
        return false;
    while (std::getline(text, line))
        if (!std::filesystem::exists(File.parent_path() / line))
            return false;
    return true;
}

void Stamp::Write(const std::vector<std::filesystem::path>& made) const
{
    const std::string unfinished = File.string() + ".part";
    std::ofstream text(unfinished);
    text << Hash << '\n';
    for (const auto& file : made)
        text << file.lexically_relative(File.parent_path()).string() << '\n';
    text.close();
    if (!text)
        throw std::system_error(errno, std::generic_category(), "cannot write " + File.string());
    std::filesystem::rename(unfinished, File);
}

} // namespace SoundMaking
