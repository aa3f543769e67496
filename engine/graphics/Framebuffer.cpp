/*
 * Makes the places that pictures are drawn into, binds them and reads them back. Prepare keeps its
 * framebuffer while the same shape is asked for, and otherwise makes frame and attachments anew.
 * Attach works on the framebuffer bound at that moment, so Prepare binds the new one first.
 */
#include "engine/graphics/Framebuffer.h"

#include "engine/graphics/Gl.h"
#include "engine/graphics/Picture.h"

#include <algorithm>

namespace Orbis {

void Surface::Bind() const
{
    glBindFramebuffer(GL_FRAMEBUFFER, Name);
    glViewport(0, 0, Width, Height);
}

Picture Surface::Read() const
{
    Picture picture(Width, Height);
    Bind();
    glReadPixels(0, 0, Width, Height, GL_RGBA, GL_UNSIGNED_BYTE, picture.Pixels().data());
    return picture;
}

void Framebuffer::Attach(GpuName& buffer, unsigned format, unsigned place) const
{
    glBindRenderbuffer(GL_RENDERBUFFER, buffer.Create());
    GLint most = 0; // weak drivers have fewer than the standard promises, or none
    glGetIntegerv(GL_MAX_SAMPLES, &most);
    const int samples = std::min(Present.Samples, most);
    // With 4 samples asked for and 2 on offer it takes 2; for 1 or fewer it passes 0, which means
    // plain storage.
    glRenderbufferStorageMultisample(GL_RENDERBUFFER, samples > 1 ? samples : 0, format, Present.Width, Present.Height);
    glFramebufferRenderbuffer(GL_FRAMEBUFFER, place, GL_RENDERBUFFER, *buffer);
}

Surface Framebuffer::Prepare(const Shape& shape)
{
    // Frame also reads as unset once its context has ended, so the same shape is then made again.
    if (!Frame || shape != Present) {
        Release();
        Present = shape;
        glBindFramebuffer(GL_FRAMEBUFFER, Frame.Create());
        if (shape.ColourTexture)
            glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, shape.ColourTexture, 0);
        else
            Attach(ColourBuffer, GL_RGBA8, GL_COLOR_ATTACHMENT0);
        if (shape.HasDepth)
            Attach(DepthBuffer, GL_DEPTH24_STENCIL8, GL_DEPTH_STENCIL_ATTACHMENT);
    }
    // An unchanged frame isn't bound on the way here, so the caller binds the surface before
    // drawing.
    return {*Frame, shape.Width, shape.Height};
}

void Framebuffer::Release()
{
    Frame.Release();
    ColourBuffer.Release();
    DepthBuffer.Release();
}

} // namespace Orbis
