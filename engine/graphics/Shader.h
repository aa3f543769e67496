#pragma once
#include "engine/graphics/ShaderProgram.h"
#include "engine/graphics/ShaderText.h"

#include <map>

namespace Orbis {

/// A shader file (see ShaderText) and the programs made of it, each compiled when it is first drawn with.
/// What is wrong with it is reported once; from then on it draws nothing.
class Shader : public Shared {
public:
    Shader(std::string name, const ShaderText::Reader& read);

    const std::string& Name() const { return Called; }
    bool IsBroken() const { return Broken; }
    const MaterialValues& Defaults() const { return Text.Defaults; }
    Blending Blend() const { return Text.Blend; }
    DrawQueue Queue() const { return Text.Queue; }
    int Passes() const { return Text.Passes; }

    /// The program for the keywords that are on in any of the sets. Null if the shader is broken. Needs the context.
    const ShaderProgram* ProgramFor(std::initializer_list<const MaterialValues*> keywordSets, int pass);

private:
    std::string Called;
    ShaderText Text;
    std::map<std::pair<std::uint32_t, int>, ShaderProgram> Programs; // by the keywords' bits and the pass
    bool Broken = false;
};

} // namespace Orbis
