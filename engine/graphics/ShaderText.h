#pragma once
#include "engine/graphics/MaterialValues.h"

#include <functional>

namespace Orbis {

enum class Blending { None, Alpha, Premultiplied, Add };

/// When in a camera's picture something is drawn.
enum class DrawQueue {
    Opaque,     // first, equal things together
    Ground,     // marks that lie on opaque things: blended, but in any order
    Transparent // last, sorted
};

/// A shader file with all that it includes. The file is GLSL ES 3.0 for both stages (`#ifdef VERTEX`), behind
/// `Common.glsl`. These lines mean something to the engine:
///
///     #include "Layer.glsl"             a file of the shaders' folder
///     // blend: alpha                   or premultiplied, or add; makes it transparent
///     // queue: ground
///     // keywords: _A _B                defined while the material or the global values have them on
///     // passes: 2                      RenderTarget::Draw draws each, with PASS defined as 0, 1, ...
///     uniform float _A, _B; // = 0.5    properties (float, int, vec2 to vec4, sampler2D) with a default other than zero
class ShaderText {
public:
    /// Gives the text of a file of the shaders' folder, or throws.
    using Reader = std::function<std::string(const std::string& file)>;

    ShaderText() = default;
    /// Throws DataError.
    ShaderText(const std::string& file, const Reader& read);

    /// Of the shader's own file, such as "shaders/Toy.glsl".
    const std::string& Key() const { return OwnKey; }
    /// "file:line" for a line of `Source`, counted from 1.
    std::string PlaceOf(std::size_t line) const;

    struct Keyword {
        ShaderWord Word;
        std::string Name;
    };

    std::string Source;
    std::vector<Keyword> Keywords;
    MaterialValues Defaults; // one for each property
    Blending Blend = Blending::None;
    DrawQueue Queue = DrawQueue::Opaque;
    int Passes = 1;

private:
    struct Origin {
        std::size_t File;
        int Line;
    };

    void Include(const std::string& file, const Reader& read);
    void Interpret(const std::string& line);
    void ReadProperties(const std::string& line);
    [[noreturn]] void Fail(std::string_view expected) const;

    std::string OwnKey;
    std::vector<std::string> Files;
    std::vector<Origin> Origins;
};

} // namespace Orbis
