#pragma once
#include <string>

namespace Orbis {

/// What the machine is made of. What it doesn't tell stays empty or 0, as do the graphics of a headless engine.
struct Hardware {
    static Hardware Read();

    std::string Model;
    int MemoryMegabytes = 0;
    std::string Processor;
    int ProcessorCount = 0;
    std::string GraphicsName;
    int GraphicsMemoryMegabytes = 0;
    std::string GraphicsInterface; // "OpenGL ES"
    std::string GraphicsVersion;   // in the driver's own words
    int ShaderLevel = 0;           // 35 for OpenGL ES 3.0; 45 from 3.1 on, which has compute shaders
};

/// Ends the process at once with a fatal signal, as a real crash would. For trying out crash reports.
[[noreturn]] void ForceCrash();

} // namespace Orbis
