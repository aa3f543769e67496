/*
 * Puts a surface of its own between the drawing and its destination when samples or scale call for
 * one. Begin chooses the surface and remembers both ends, the caller draws, and Finish copies the
 * colour across. If Begin handed out the destination itself, Finish has nothing to do.
 */
#include "engine/graphics/InterimSurface.h"

#include "engine/graphics/Gl.h"

#include <algorithm>
#include <cmath>

namespace Orbis {

namespace {

bool HaveSameSize(const Surface& one, const Surface& other)
{
    return one.Width == other.Width && one.Height == other.Height;
}

void CopyColour(const Surface& from, const Surface& to)
{
    glBindFramebuffer(GL_READ_FRAMEBUFFER, from.Name);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, to.Name);
    glBlitFramebuffer(0, 0, from.Width, from.Height, 0, 0, to.Width, to.Height, GL_COLOR_BUFFER_BIT,
        HaveSameSize(from, to) ? GL_NEAREST : GL_LINEAR);
}

} // namespace

Surface InterimSurface::Begin(Surface destination, int samples, float scale)
{
    // At scale 0.5 a side of 101 becomes 51, and a tiny one stays at least 1.
    const auto scaled = [scale](int side) { return std::max(1, int(std::lround(float(side) * scale))); };
    To = destination;
    Samples = samples;
    if (samples > 1 || scale != 1) {
        From = Drawn.Prepare({scaled(To.Width), scaled(To.Height), samples});
    } else {
        Release();
        From = To;
    }
    return From;
}

void InterimSurface::Finish()
{
    if (From.Name == To.Name)
        return;
    // Samples merge only into the same size and colour format, and the window's format may be another.
    if (Samples > 1 && (To.Name == 0 || !HaveSameSize(From, To))) {
        // Samples merge at the drawn size first, then the plain picture is stretched: 800 by 600
        // with 4 samples reaches a 400 by 300 window in these two steps.
        const Surface merged = Merged.Prepare({.Width = From.Width, .Height = From.Height, .HasDepth = false});
        CopyColour(From, merged);
        CopyColour(merged, To);
    } else {
        CopyColour(From, To);
    }
}

void InterimSurface::Release()
{
    Drawn.Release();
    Merged.Release();
}

} // namespace Orbis
