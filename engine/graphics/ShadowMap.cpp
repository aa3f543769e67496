#include "engine/graphics/ShadowMap.h"

#include "engine/graphics/Gl.h"

#include <glm/ext/matrix_clip_space.hpp>
#include <glm/ext/matrix_transform.hpp>

namespace Orbis {

Matrix ShadowMap::Aim(const Matrix& cameraToWorld, Vector3 sunDirection, float reach, int size)
{
    const Vector3 up = std::abs(sunDirection.y) > 0.999f ? Vector3(0, 0, 1) : Vector3(0, 1, 0);
    const Matrix turn = glm::lookAtLH(Vector3(0), sunDirection, up);
    const Vector4 ahead = cameraToWorld * Vector4(0, 0, reach * 0.8f, 1);
    // Moves in whole texels, so that the shadows' edges don't crawl with the camera.
    const float texel = TexelSize(reach, size);
    const Vector3 middle = glm::round(Vector3(turn * ahead) / texel) * texel;
    return glm::orthoLH_NO(-reach, reach, -reach, reach, -2 * reach, 2 * reach) * glm::translate(Matrix(1), -middle) * turn;
}

void ShadowMap::Create(int size)
{
    Size = size;
    glBindTexture(GL_TEXTURE_2D, Depth.Create());
    glTexStorage2D(GL_TEXTURE_2D, 1, GL_DEPTH_COMPONENT16, size, size);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_COMPARE_MODE, GL_COMPARE_REF_TO_TEXTURE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
    glBindFramebuffer(GL_FRAMEBUFFER, Frame.Create());
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_DEPTH_ATTACHMENT, GL_TEXTURE_2D, *Depth, 0);
}

void ShadowMap::Begin(int size)
{
    glActiveTexture(GL_TEXTURE0 + ShadowUnit);
    if (!Depth || size != Size)
        Create(size);
    glBindTexture(GL_TEXTURE_2D, *Depth);
    glBindFramebuffer(GL_FRAMEBUFFER, *Frame);
    glViewport(0, 0, size, size);
    glClear(GL_DEPTH_BUFFER_BIT);
    // The map's rim stays empty, so that all beyond it counts as lit without a test in the shader.
    glScissor(1, 1, size - 2, size - 2);
    glEnable(GL_SCISSOR_TEST);
    // Far sides cast the shadow, so that round things don't draw hard edges on themselves.
    glCullFace(GL_FRONT);
}

void ShadowMap::Finish()
{
    glCullFace(GL_BACK);
    glDisable(GL_SCISSOR_TEST);
}

void ShadowMap::BindAny()
{
    if (!Depth) {
        Begin(4);
        Finish();
    }
    glActiveTexture(GL_TEXTURE0 + ShadowUnit);
    glBindTexture(GL_TEXTURE_2D, *Depth);
}

} // namespace Orbis
