/*
 * Keeps a texture on the device that can be drawn into, and makes it only when it is first bound
 * or drawn to. Own supplies the surface around that texture; Begin, Read and Draw all go through
 * it. Begin and Finish belong together, with the drawing between them.
 */
#include "engine/graphics/RenderTarget.h"

#include "engine/graphics/Gl.h"
#include "engine/graphics/Renderer.h"
#include "engine/host/Engine.h"

namespace Orbis {

RenderTarget::RenderTarget(int width, int height, int depthBits)
    : Texture(WithoutPixels{}, width, height), HasDepth(depthBits > 0)
{
}

void RenderTarget::Release()
{
    Name.Release();
    Frame.Release();
    Interim.Release();
}

void RenderTarget::Resize(int width, int height)
{
    SetSize(width, height);
    // The old texture has the old size; dropping it lets the next use make one of the new size.
    Release();
}

void RenderTarget::Bind()
{
    if (Name)
        return glBindTexture(GL_TEXTURE_2D, *Name);
    // The framebuffer may still refer to an earlier texture, so it goes before a new one is made.
    Frame.Release();
    CreateOnDevice(Picture(Width(), Height()).Pixels().data());
}

Surface RenderTarget::Own()
{
    if (!Name) {
        // Binding changes whichever unit is active, so one is chosen first.
        glActiveTexture(GL_TEXTURE0 + MainTextureUnit);
        Bind();
    }
    return Frame.Prepare({.Width = Width(), .Height = Height(), .HasDepth = HasDepth, .ColourTexture = *Name});
}

Surface RenderTarget::Begin(int samples)
{
    return Interim.Begin(Own(), samples, 1);
}

void RenderTarget::Finish()
{
    Interim.Finish();
}

Picture RenderTarget::Read()
{
    // Nothing has been drawn yet, so a clear picture is the answer and no texture is made for it.
    if (!Name)
        return Picture(Width(), Height());
    Picture picture = Own().Read();
    picture.DivideByAlpha();
    return picture;
}

void RenderTarget::Copy(Texture& source)
{
    Material copying("Copy");
    Draw(source, copying);
}

void RenderTarget::Draw(Texture& source, Material& material)
{
    if (&source == this)
        throw ArgumentError("A render target can't be drawn into itself: go through a second one");
    Renderer& renderer = Engine::Get<Renderer>();
    if (renderer.CanDraw())
        renderer.Cover(Own(), source, material);
}

} // namespace Orbis
