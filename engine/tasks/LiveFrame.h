#pragma once
#include <coroutine>
#include <cstddef>

namespace Orbis {

/// Every task coroutine that has not ended. A frame can wait for something that only its own pinned owner could
/// complete; no count ever frees such a ring, so the engine does when it closes.
class LiveFrame {
public:
    explicit LiveFrame(std::coroutine_handle<> frame);
    LiveFrame(const LiveFrame&) = delete;
    ~LiveFrame();

    static std::size_t Count();

    /// Only when no coroutine is running: all frames are then suspended and may be destroyed.
    static void DestroyAll();

private:
    std::coroutine_handle<> Frame;
    LiveFrame* Previous = nullptr;
    LiveFrame* Next = nullptr;
};

} // namespace Orbis
