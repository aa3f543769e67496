#include "engine/platform/Hardware.h"

#include "engine/base/Console.h"
#include "engine/base/Text.h"
#include "engine/graphics/Gl.h"
#include "engine/host/Engine.h"
#include "engine/platform/Window.h"

#include <SDL2/SDL.h>

#include <cstdlib>
#include <fstream>

namespace Orbis {

namespace {

/// What follows `label` and its colon in the first line that begins so.
std::string ReadSystemLine(const char* file, std::string_view label = {})
{
    std::ifstream lines(file);
    for (std::string line; std::getline(lines, line);)
        if (line.starts_with(label))
            return std::string(Trim(std::string_view(line).substr(label.empty() ? 0 : line.find(':') + 1)));
    return {};
}

std::string DriverText(GLenum name)
{
    const GLubyte* text = glGetString(name);
    return text ? reinterpret_cast<const char*>(text) : "";
}

int DriverNumber(GLenum name)
{
    GLint number = 0;
    glGetIntegerv(name, &number);
    return number;
}

void ReadGraphics(Hardware& hardware)
{
    hardware.GraphicsName = DriverText(GL_RENDERER);
    hardware.GraphicsInterface = "OpenGL ES";
    hardware.GraphicsVersion = DriverText(GL_VERSION);
    hardware.ShaderLevel = DriverNumber(GL_MAJOR_VERSION) > 3 || DriverNumber(GL_MINOR_VERSION) > 0 ? 45 : 35;
    constexpr GLenum dedicatedKilobytes = 0x9047;
    if (SDL_GL_ExtensionSupported("GL_NVX_gpu_memory_info"))
        hardware.GraphicsMemoryMegabytes = DriverNumber(dedicatedKilobytes) / 1024;
}

} // namespace

Hardware Hardware::Read()
{
    Hardware hardware{
        .Model = ReadSystemLine("/sys/class/dmi/id/product_name"),
        .MemoryMegabytes = SDL_GetSystemRAM(),
        .Processor = ReadSystemLine("/proc/cpuinfo", "model name"),
        .ProcessorCount = SDL_GetCPUCount(),
    };
    if (Engine::Get<Window>().HasContext())
        ReadGraphics(hardware);
    return hardware;
}

void ForceCrash()
{
    Console::Error("A crash was forced.");
    std::abort();
}

} // namespace Orbis
