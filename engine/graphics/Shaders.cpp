/*
 * Hands out shaders by name: Find makes one at the first request, keeps it in Known and returns
 * that same one afterwards.
 */
#include "engine/graphics/Shaders.h"

#include "engine/assets/Assets.h"

namespace Orbis {

static constexpr std::string_view Folder = "shaders/";
static constexpr std::string_view Ending = ".glsl";

Shaders::Shaders()
{
    Globals.SetFloat("_AnimationScale", 1);
    Globals.SetFloat("_RenderScale", 1);
    Globals.SetKeyword("_MAIN_LIGHT_SHADOWS", true);
}

std::optional<std::string> Shaders::NameOfKey(std::string_view key)
{
    if (!key.starts_with(Folder) || !key.ends_with(Ending))
        return std::nullopt;
    // For "shaders/Toy.glsl" this keeps 16 - 8 - 5 = 3 letters, "Toy".
    return std::string(key.substr(Folder.size(), key.size() - Folder.size() - Ending.size()));
}

Ref<Shader> Shaders::Find(std::string_view name)
{
    if (const auto known = Known.find(name); known != Known.end())
        return known->second;
    // The shader asks for files by their name within the folder, so the folder is put before it
    // here.
    const auto read = [](const std::string& file) { return Assets::Current().Open(std::string(Folder) + file).Bytes(); };
    return Known[std::string(name)] = MakeRef<Shader>(std::string(name), read);
}

void Shaders::Count(Census& census)
{
    census["materials"] = std::size_t(LiveMaterialCount());
}

} // namespace Orbis
