#pragma once
#include "engine/graphics/GpuName.h"
#include "engine/graphics/ShaderWord.h"

#include <vector>

namespace Orbis {

class Material;
class ShaderText;
class Texture;
struct LayerRun;

/// A shader compiled for one set of keywords and one pass.
class ShaderProgram {
public:
    bool IsCompiled() const { return bool(Name); }

    /// Throws DataError with file, line and the compiler's reason.
    void Compile(const ShaderText& text, const std::string& defines);

    /// Makes the device draw with it and the material's values. `white` stands in for textures that nobody set.
    void Use(const Material& material, Texture& white) const;
    /// While in use: what may change from run to run.
    void SetRun(const LayerRun& run) const;
    void SetMainTexture(Texture& texture) const;

private:
    struct Uniform {
        ShaderWord Name;
        int Place;
        unsigned Type;
        int Unit;
    };

    void ReadUniforms();

    GpuName Name{GpuName::Kind::Program};
    std::vector<Uniform> Uniforms;
    int ClipPlace = -1;
    int RoundClipPlace = -1;
    int ClipRadiusPlace = -1;
    int OffsetPlace = -1;
};

} // namespace Orbis
