/*
 * Loads a shader's text and compiles one program for each combination of its keywords and pass, on
 * demand. Faults in the text or in compiling are reported and mark the shader as broken, after
 * which callers get null.
 */
#include "engine/graphics/Shader.h"

#include "engine/base/Console.h"
#include "engine/host/Engine.h"
#include "engine/platform/Window.h"

#include <fmt/format.h>

#include <algorithm>

namespace Orbis {

Shader::Shader(std::string name, const ShaderText::Reader& read) : Called(std::move(name))
{
    try {
        Text = ShaderText(Called + ".glsl", read);
    } catch (const std::exception&) {
        Broken = true;
        Console::Report(std::current_exception());
    }
}

const ShaderProgram* Shader::ProgramFor(std::initializer_list<const MaterialValues*> keywordSets, int pass)
{
    if (Broken)
        return nullptr;
    // Bit n stands for the nth keyword of this shader's text: the first and third give 1 + 4 = 5.
    // Keywords that the text doesn't list change nothing, so they cause no further programs.
    std::uint32_t bits = 0;
    for (std::size_t index = 0; index < Text.Keywords.size(); index++)
        if (std::ranges::any_of(keywordSets, [&](const auto* set) { return set->HasKeyword(Text.Keywords[index].Word); }))
            bits |= 1u << index;
    // Makes an empty entry at first use. It stays after a failure, so a later call can try again
    // if the shader isn't broken.
    ShaderProgram& program = Programs[{bits, pass}];
    if (program.IsCompiled())
        return &program;

    std::string defines = fmt::format("#define PASS {}\n", pass);
    for (std::size_t index = 0; index < Text.Keywords.size(); index++)
        if (bits >> index & 1)
            defines += fmt::format("#define {}\n", Text.Keywords[index].Name);
    try {
        program.Compile(Text, defines);
        return &program;
    } catch (const DataError&) {
        Broken = !Engine::Get<Window>().IsContextSpoilt(); // nothing compiles on a device that was reset
        if (Broken)
            Console::Report(std::current_exception());
        return nullptr;
    }
}

} // namespace Orbis
