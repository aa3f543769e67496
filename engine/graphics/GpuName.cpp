/*
 * Tells which device names still hold, and puts off their deletion until the renderer asks for it.
 * A name counts as set while its context number equals the present one, so raising that number
 * unsets all earlier names at once. Release only queues a name under a lock and makes no GL call,
 * whereas Create and DeleteReleased need the context.
 */
#include "engine/graphics/GpuName.h"

#include "engine/graphics/Gl.h"

#include <atomic>
#include <mutex>
#include <utility>
#include <vector>

namespace Orbis {

namespace {

// Starts at 1, because an unset name holds 0.
std::atomic<std::uint32_t> PresentContext{1};

struct ReleasedNames {
    std::mutex Lock;
    std::vector<std::pair<GpuName::Kind, GLuint>> Names;
};

ReleasedNames& Released()
{
    static ReleasedNames names;
    return names;
}

void Delete(GpuName::Kind kind, GLuint name)
{
    switch (kind) {
    case GpuName::Kind::Texture:
        return glDeleteTextures(1, &name);
    case GpuName::Kind::Buffer:
        return glDeleteBuffers(1, &name);
    case GpuName::Kind::VertexArray:
        return glDeleteVertexArrays(1, &name);
    case GpuName::Kind::Framebuffer:
        return glDeleteFramebuffers(1, &name);
    case GpuName::Kind::Renderbuffer:
        return glDeleteRenderbuffers(1, &name);
    case GpuName::Kind::Program:
        return glDeleteProgram(name);
    }
}

} // namespace

GpuName::operator bool() const
{
    return Context == PresentContext.load(std::memory_order_relaxed);
}

unsigned GpuName::Create()
{
    // Queues the old name first; overwritten, it would leave an object on the device that nobody
    // can delete.
    Release();
    switch (What) {
    case Kind::Texture:
        glGenTextures(1, &Name);
        break;
    case Kind::Buffer:
        glGenBuffers(1, &Name);
        break;
    case Kind::VertexArray:
        glGenVertexArrays(1, &Name);
        break;
    case Kind::Framebuffer:
        glGenFramebuffers(1, &Name);
        break;
    case Kind::Renderbuffer:
        glGenRenderbuffers(1, &Name);
        break;
    case Kind::Program:
        Name = glCreateProgram();
        break;
    }
    Context = PresentContext;
    return Name;
}

void GpuName::Release()
{
    if (*this) {
        const std::lock_guard lock(Released().Lock);
        if (*this) // the context may have ended while this thread waited
            Released().Names.emplace_back(What, Name);
    }
    // Unset from here on, so that a second Release, such as the destructor's, queues nothing.
    Name = 0;
    Context = 0;
}

void GpuName::DeleteReleased()
{
    const std::lock_guard lock(Released().Lock);
    for (const auto& [kind, name] : Released().Names)
        Delete(kind, name);
    Released().Names.clear();
}

void GpuName::ForgetAll()
{
    const std::lock_guard lock(Released().Lock);
    // In the next context the same numbers may belong to new objects, which a late deletion would
    // hit.
    Released().Names.clear();
    PresentContext++;
}

} // namespace Orbis
