#pragma once
#include "engine/base/TypeRegistry.h"
#include "engine/graphics/Quality.h"

#include <optional>
#include <span>
#include <string>

namespace Orbis {

/// Written as "1280x720".
struct ScreenSize {
    static void Describe(TypeBuilder<ScreenSize>& type);

    int Width = 0;
    int Height = 0;
};

/// A described record of further options, which a game reads itself.
struct OwnOptions {
    const Type* Description = nullptr;
    void* Values = nullptr;
};

/// What the command line asks for. Each member is an option of the same name, and is declared once, in its description.
struct LaunchOptions {
    static void Describe(TypeBuilder<LaunchOptions>& type);

    /// Throws an ArgumentError of one plain sentence.
    static LaunchOptions Parse(std::span<const char* const> arguments, OwnOptions own = {});

    bool Headless = false;
    std::string Scene;
    std::string Until;
    std::optional<double> After;
    std::string Folder;
    std::string Link;
    std::string Language;
    bool Still = false;
    bool Inspect = false;
    bool Verbose = false;
    std::string Picture;
    std::optional<ScreenSize> Size;
    std::optional<QualityLevel> Quality;
};

} // namespace Orbis
