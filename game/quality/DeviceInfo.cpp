/*
 * Builds a text about the device's hardware once the component starts, and puts it into the label.
 * The shader level is a bare number, so a table turns it into words.
 */
#include "game/quality/DeviceInfo.h"

#include "engine/platform/Hardware.h"
#include "engine/text/Label.h"

#include <fmt/format.h>

namespace Kwex::Valdor::Graphics {

// Must stay sorted from high to low, as ShaderText takes the first entry that fits.
static constexpr std::pair<int, std::string_view> ShaderLevelDic[] = {
    {50, "Shader Model 5.0 (DX11.0)"},
    {46, "OpenGL 4.1 capabilities (Shader Model 4.0 + tessellation)"},
    {45, "Metal / OpenGL ES 3.1 capabilities (Shader Model 3.5 + compute shaders)"},
    {40, "Shader Model 4.0 (DX10.0)"},
    {35, "OpenGL ES 3.0 capabilities (Shader Model 3.0 + integers, texture arrays, instancing)"},
    {30, "Shader Model 3.0"},
    {25, "Shader Model 2.5 (DX11 feature level 9.3 feature set)"},
    {20, "Shader Model 2.0"},
};

/// The highest entry that the device reaches.
static std::string ShaderText(int deviceLevel)
{
    // Levels between two entries fall to the lower one: 48 fails 50 and gets the text of 46.
    for (const auto& [level, description] : ShaderLevelDic)
        if (level <= deviceLevel)
            return fmt::format("{} - {}", level, description);
    // Below 20 nothing fits and the description stays empty; TextOf still prints the raw number
    // after it.
    return {};
}

void DeviceInfo::Describe(TypeBuilder<DeviceInfo>& type)
{
    type.Name("Kwex.Valdor.Quality.DeviceInfo");
    type.Base<Component>();
    type.Required("DeviceText", &DeviceInfo::DeviceText);
}
LIST_TYPE(DeviceInfo);

std::string DeviceInfo::TextOf(const Hardware& hardware)
{
    std::string text = fmt::format("Model: {}; Memory: {}\n", hardware.Model, hardware.MemoryMegabytes);
    text += fmt::format("CPU: {}\n", hardware.Processor);
    text += fmt::format("GPU: {}; Gpu memory: {}\n", hardware.GraphicsName, hardware.GraphicsMemoryMegabytes);
    text += fmt::format("Graphics type: {}\n", hardware.GraphicsInterface);
    text += fmt::format("Graphics version: {}\n", hardware.GraphicsVersion);
    // The last line has no line break, and shows the matched entry beside the device's own level,
    // which may be higher.
    return text + fmt::format("Shader: {}; ShaderLevel: {}", ShaderText(hardware.ShaderLevel), hardware.ShaderLevel);
}

void DeviceInfo::OnStarted()
{
    DeviceText->SetText(TextOf(Hardware::Read()));
}

} // namespace Kwex::Valdor::Graphics
