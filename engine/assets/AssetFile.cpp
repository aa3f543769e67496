/*
 * Splits an asset key at its '#' and reads the file on demand: NamedText asks Text, which parses
 * Bytes, which reads from Path, and the content and the parsed text are kept for later calls.
 */
#include "engine/assets/AssetFile.h"

#include "engine/base/Files.h"

#include <fmt/format.h>

namespace Orbis {

AssetFile::AssetFile(std::string key, std::optional<std::filesystem::path> found)
    : WholeKey(std::move(key)), Found(std::move(found))
{
}

std::string_view AssetFile::Fragment() const
{
    // "a.json#b" is cut at 7. For "a.json", 7 lies past the size of 6, where substr would throw,
    // so min makes it 6 and the view empty.
    return std::string_view(WholeKey).substr(std::min(WholeKey.size(), FileKey().size() + 1));
}

const std::filesystem::path& AssetFile::Path() const
{
    if (!Found)
        throw UnknownAssetError(fmt::format("{}: no content folder has this file", FileKey()));
    return *Found;
}

const std::string& AssetFile::Bytes() const
{
    if (!Content)
        Content = ReadFile(Path());
    return *Content;
}

Authored AssetFile::Text() const
{
    if (!Parsed)
        Parsed = Authored::Parse(Bytes(), std::string(FileKey()));
    return *Parsed;
}

Authored AssetFile::NamedText() const
{
    return Fragment().empty() ? Text() : Text()[Fragment()];
}

} // namespace Orbis
