/*
 * Opens a bundle and parses it at once, so that a broken file shows here and not at its first
 * asset.
 */
#include "engine/assets/AssetBundle.h"

#include "engine/base/Console.h"

namespace Orbis {

Ref<AssetBundle> AssetBundle::TryLoad(const std::string& key)
{
    try {
        AssetFile file = Assets::Current().Open(key);
        // Called only for the exception it throws when the text is no object.
        file.Text().Members();
        return MakeRef<AssetBundle>(std::move(file));
    } catch (const Error&) {
        Console::Report(std::current_exception());
        return nullptr;
    }
}

} // namespace Orbis
