#pragma once
#include <map>
#include <memory>
#include <string>
#include <unordered_map>

namespace Orbis {

class Typeface;

/// The last resort: the device's own fonts, for scripts that the game's faces lack. Nothing is read before the first question.
class SystemFaces {
public:
    SystemFaces();
    ~SystemFaces();

    /// The installed face most like a bold sans-serif that has the character, or none. Lives as long as this.
    const Typeface* Find(char32_t character);

private:
    struct Catalogue;

    const Typeface* Search(char32_t character);
    const Typeface* Open(const std::string& file, int indexInFile);

    std::unique_ptr<Catalogue> Installed;
    std::map<std::pair<std::string, int>, std::unique_ptr<Typeface>> Opened; // empty where the file is of no use
    std::unordered_map<char32_t, const Typeface*> Answers;
};

} // namespace Orbis
