#pragma once
#include "engine/assets/Assets.h"

namespace Orbis {

/// One file that holds several assets, as a JSON object with a member for each. Whoever holds an asset keeps it loaded, not the
/// bundle.
class AssetBundle final : public Shared {
public:
    /// Null, and an error in the console, where the file can't be read or is no such object.
    static Ref<AssetBundle> TryLoad(const std::string& key);

    explicit AssetBundle(AssetFile file) : File(std::move(file)) {}

    const std::vector<std::string>& Names() const { return File.Text().Raw().Names; }

    /// Throws as Assets::Load does.
    template <class T>
    Ref<T> LoadAsset(std::string_view name) const
    {
        return Assets::Current().Load<T>(File.Key() + '#' + std::string(name));
    }

private:
    const AssetFile File;
};

} // namespace Orbis
