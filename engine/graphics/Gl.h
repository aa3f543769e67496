#pragma once
// For the renderer's own source files only.
#include <GLES3/gl3.h>

#include <cstddef>
#include <span>

namespace Orbis {

/// The vertex attributes' places, the same in every shader.
enum Attribute : GLuint {
    AtPosition,
    AtNormal,
    AtColour,
    AtUv,
    AtTangent = AtUv + 4,
    AtPaint,
    AtRow,
    AtTintA = AtRow + 3,
    AtTintB
};

inline constexpr const char* AttributeNames[]
    = {"vertex", "normal", "colour", "uv0", "uv1", "uv2", "uv3", "tangent", "paint", "row0", "row1", "row2", "tintA", "tintB"};

/// Texture units: the shadow map and a run's texture have their own, a material's others follow.
enum TextureUnit : GLint { ShadowUnit, MainTextureUnit, FirstFreeUnit };

template <class T>
void FillBuffer(GLenum target, GLuint buffer, std::span<const T> data, GLenum usage)
{
    glBindBuffer(target, buffer);
    glBufferData(target, GLsizeiptr(data.size_bytes()), data.data(), usage);
}

/// Bytes become shares of one, floats stay as they are.
inline void SetAttribute(GLuint place, int size, GLenum type, std::size_t stride, std::size_t offset)
{
    glEnableVertexAttribArray(place);
    glVertexAttribPointer(place, size, type, type == GL_UNSIGNED_BYTE, GLsizei(stride), reinterpret_cast<void*>(offset));
}

} // namespace Orbis
