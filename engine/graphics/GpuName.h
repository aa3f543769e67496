#pragma once
#include <cstdint>

namespace Orbis {

/// Owns one object of the graphics device. The name ends with the context it was made in: its owner then finds it unset
/// and makes the object again from the data it kept. May be dropped on any thread, and after the context has gone.
class GpuName {
public:
    enum class Kind { Texture, Buffer, VertexArray, Framebuffer, Renderbuffer, Program };

    explicit GpuName(Kind kind) : What(kind) {}
    GpuName(const GpuName&) = delete;
    GpuName& operator=(const GpuName&) = delete;
    ~GpuName() { Release(); }

    explicit operator bool() const;
    unsigned operator*() const { return Name; }

    /// Makes a fresh object in place of the present one. Needs the context.
    unsigned Create();
    void Release();

    /// For the renderer: deletes what was released since the last call.
    static void DeleteReleased();
    /// For the renderer: the context has ended, and all names with it.
    static void ForgetAll();

private:
    Kind What;
    unsigned Name = 0;
    std::uint32_t Context = 0;
};

} // namespace Orbis
