#pragma once
#include "engine/base/Authored.h"
#include "engine/base/Errors.h"

#include <filesystem>
#include <optional>
#include <string>

namespace Orbis {

/// No folder has a file for the key.
class UnknownAssetError : public DataError {
public:
    using DataError::DataError;
};

/// What a loader gets. A key is a path below a content folder; after a '#' it may name one of several things in that file.
/// The file is only read when asked for, so a key may also stand for something that its loader makes.
class AssetFile {
public:
    AssetFile(std::string key, std::optional<std::filesystem::path> found);

    const std::string& Key() const { return WholeKey; }
    std::string_view FileKey() const { return FileKeyOf(WholeKey); }
    std::string_view Fragment() const; // after the '#', or empty

    static std::string_view FileKeyOf(std::string_view key) { return key.substr(0, key.find('#')); }

    bool Exists() const { return Found.has_value(); }

    // These throw UnknownAssetError where there is no file.
    const std::filesystem::path& Path() const;
    const std::string& Bytes() const;
    Authored Text() const;      // as JSON
    Authored NamedText() const; // the member of it that the fragment names; without one, all

private:
    std::string WholeKey;
    std::optional<std::filesystem::path> Found;
    mutable std::optional<std::string> Content;
    mutable std::optional<Authored> Parsed;
};

} // namespace Orbis
