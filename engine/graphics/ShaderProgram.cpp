/*
 * Builds a device program from shader text, lists its uniforms and fills them from a material.
 * Compile comes first; Use then makes the program current and sets the material's values, and
 * SetRun and SetMainTexture change what differs between runs. Since uniforms are set on the
 * current program, Use must come before SetRun. Errors in the driver's log are turned into
 * messages that name a place in the shader's text.
 */
#include "engine/graphics/ShaderProgram.h"

#include "engine/base/Checked.h"
#include "engine/base/Errors.h"
#include "engine/base/Text.h"
#include "engine/graphics/DrawnLayer.h"
#include "engine/graphics/Gl.h"
#include "engine/graphics/ShaderText.h"

#include <fmt/format.h>

#include <cstdio>

namespace Orbis {

namespace {

/// Warnings may stand in front of it.
std::string FirstErrorIn(std::string_view log)
{
    // The search ignores case, as drivers write the word differently. If no line has it, the first
    // line of the log is used.
    const auto lines = Split(log, '\n');
    const auto* const error
        = FindFirst(lines, [](std::string_view line) { return ToLowerAscii(line).find("error") != line.npos; });
    return std::string(error ? *error : log.substr(0, log.find('\n')));
}

/// With the place as the author knows it. Drivers begin with "0:12" or "0(12)"; what linking finds has no place.
DataError ErrorOf(const ShaderText& text, std::string_view log)
{
    const std::string error = FirstErrorIn(log);
    const std::size_t start = error.starts_with("ERROR: ") ? 7 : 0;
    std::size_t line = 0;
    // In "0:12" the 0 and the colon are skipped and 12 is read. Skipped parts don't count, so
    // success is 1.
    if (std::sscanf(error.c_str() + start, "%*u%*[:(]%zu", &line) != 1)
        return DataError(fmt::format("{}: {}", text.Key(), error));
    // Starts after the prefix, whose own ": " would be found otherwise. "ERROR: 0:12: 'x' :
    // undeclared" leaves "'x' : undeclared".
    const std::size_t reason = error.find(": ", start);
    return DataError(fmt::format("{}: {}", text.PlaceOf(line), reason == std::string::npos ? error : error.substr(reason + 2)));
}

void AttachStage(GLuint program, GLenum stage, const ShaderText& text, const std::string& defines)
{
    const char* parts[] = {"#version 300 es\n", stage == GL_VERTEX_SHADER ? "#define VERTEX\n" : "", defines.c_str(), "#line 1\n",
        text.Source.c_str()};
    const GLuint shader = glCreateShader(stage);
    glShaderSource(shader, std::size(parts), parts, nullptr);
    glCompileShader(shader);
    GLint isFine = 0;
    char log[1000] = "";
    glGetShaderiv(shader, GL_COMPILE_STATUS, &isFine);
    glGetShaderInfoLog(shader, sizeof log, nullptr, log);
    glAttachShader(program, shader);
    glDeleteShader(shader); // goes with the program
    // Thrown only after the shader was attached and marked for deletion, so that a failed stage
    // isn't left behind.
    if (!isFine)
        throw ErrorOf(text, log);
}

void Link(GLuint program, const ShaderText& text)
{
    // Places take effect only at linking, so they are bound before it. Each attribute gets its
    // index in AttributeNames, the same in every program.
    for (GLuint place = 0; place < std::size(AttributeNames); place++)
        glBindAttribLocation(program, place, AttributeNames[place]);
    glLinkProgram(program);
    GLint isFine = 0;
    glGetProgramiv(program, GL_LINK_STATUS, &isFine);
    if (!isFine) {
        char log[1000] = "";
        glGetProgramInfoLog(program, sizeof log, nullptr, log);
        throw ErrorOf(text, log);
    }
    // A shader that doesn't use the block has no index for it, which is no error.
    if (const GLuint block = glGetUniformBlockIndex(program, "Frame"); block != GL_INVALID_INDEX)
        glUniformBlockBinding(program, block, 0);
}

} // namespace

void ShaderProgram::Compile(const ShaderText& text, const std::string& defines)
{
    try {
        // Creates the program that the following steps use through *Name. If one of them throws
        // DataError, it is released again.
        AttachStage(Name.Create(), GL_VERTEX_SHADER, text, defines);
        AttachStage(*Name, GL_FRAGMENT_SHADER, text, defines);
        Link(*Name, text);
    } catch (const DataError&) {
        Name.Release();
        throw;
    }
    ReadUniforms();
}

void ShaderProgram::ReadUniforms()
{
    // glUniform1i below writes to the program in use, so this one must be current.
    glUseProgram(*Name);
    ClipPlace = glGetUniformLocation(*Name, "_ClipRect");
    RoundClipPlace = glGetUniformLocation(*Name, "_RoundClipRect");
    ClipRadiusPlace = glGetUniformLocation(*Name, "_ClipRadius");
    OffsetPlace = glGetUniformLocation(*Name, "_Offset");
    Uniforms.clear();
    GLint count = 0;
    glGetProgramiv(*Name, GL_ACTIVE_UNIFORMS, &count);
    GLint freeUnit = FirstFreeUnit;
    for (GLuint index = 0; index < GLuint(count); index++) {
        char text[100] = "";
        GLint size = 0;
        GLenum type = 0;
        glGetActiveUniform(*Name, index, sizeof text, nullptr, &size, &type, text);
        const GLint place = glGetUniformLocation(*Name, text);
        // Members of a uniform block have no location of their own and are filled through the
        // block's buffer.
        const bool isInFrameBlock = place < 0;
        if (isInFrameBlock || place == ClipPlace || place == RoundClipPlace || place == ClipRadiusPlace || place == OffsetPlace)
            continue;
        std::string_view name = text;
        // The unit for shadows is fixed, so it is set once here and Use has nothing to do for it.
        if (type == GL_SAMPLER_2D_SHADOW) {
            glUniform1i(place, ShadowUnit);
        } else if (type == GL_SAMPLER_2D) {
            // The main texture has a unit of its own, so that SetMainTexture can exchange it
            // without a search. Others are numbered upwards from FirstFreeUnit.
            const GLint unit = name == "_MainTex" ? MainTextureUnit : freeUnit++;
            glUniform1i(place, unit);
            Uniforms.push_back({name, place, type, unit});
        } else {
            // A texture's value carries its scale and offset.
            Uniforms.push_back({name.ends_with("_ST") ? name.substr(0, name.size() - 3) : name, place, type, 0});
        }
    }
}

void ShaderProgram::Use(const Material& material, Texture& white) const
{
    glUseProgram(*Name);
    for (const Uniform& uniform : Uniforms) {
        // A name that resolves to nothing gives zeros, or the white texture for a sampler.
        const MaterialValues::Value* value = material.Resolve(uniform.Name);
        const Vector4 numbers = value ? value->Numbers : Vector4(0);
        switch (uniform.Type) {
        case GL_SAMPLER_2D:
            glActiveTexture(GLenum(GL_TEXTURE0 + uniform.Unit));
            (value && value->Texture ? *value->Texture : white).Bind();
            break;
        case GL_INT:
        case GL_BOOL:
            // The fraction is dropped, so 2.7 arrives as 2.
            glUniform1i(uniform.Place, GLint(numbers.x));
            break;
        case GL_FLOAT:
            glUniform1f(uniform.Place, numbers.x);
            break;
        case GL_FLOAT_VEC2:
            // Passes the address of x, from which the device reads as many floats as the type has.
            glUniform2fv(uniform.Place, 1, &numbers.x);
            break;
        case GL_FLOAT_VEC3:
            glUniform3fv(uniform.Place, 1, &numbers.x);
            break;
        case GL_FLOAT_VEC4:
            glUniform4fv(uniform.Place, 1, &numbers.x);
            break;
        }
    }
}

void ShaderProgram::SetRun(const LayerRun& run) const
{
    // A uniform that the shader lacks has place -1, which OpenGL ignores, so no test is needed.
    glUniform4fv(ClipPlace, 1, &run.Clip.x);
    glUniform4fv(RoundClipPlace, 1, &run.RoundClip.x);
    glUniform1f(ClipRadiusPlace, run.ClipRadius);
    glUniform2fv(OffsetPlace, 1, &run.Offset.x);
    // Without a texture of its own, a run draws with whatever is still bound to the main unit.
    if (run.MainTexture)
        SetMainTexture(*run.MainTexture);
}

void ShaderProgram::SetMainTexture(Texture& texture) const
{
    // Selects the unit before Bind, which acts on the active one.
    glActiveTexture(GL_TEXTURE0 + MainTextureUnit);
    texture.Bind();
}

} // namespace Orbis
