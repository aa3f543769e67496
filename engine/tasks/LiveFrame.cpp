/*
 * Keeps live coroutine frames in one doubly linked list under a spin lock: construction links an
 * entry in at the head, destruction takes it out.
 */
#include "engine/tasks/LiveFrame.h"

#include "engine/tasks/SpinLock.h"

#include <mutex>

namespace Orbis {

static SpinLock FramesLock;
static LiveFrame* FirstFrame = nullptr;

LiveFrame::LiveFrame(std::coroutine_handle<> frame) : Frame(frame)
{
    const std::lock_guard lock(FramesLock);
    Next = FirstFrame;
    if (Next)
        Next->Previous = this;
    FirstFrame = this;
}

LiveFrame::~LiveFrame()
{
    const std::lock_guard lock(FramesLock);
    (Previous ? Previous->Next : FirstFrame) = Next;
    if (Next)
        Next->Previous = Previous;
}

std::size_t LiveFrame::Count()
{
    const std::lock_guard lock(FramesLock);
    std::size_t count = 0;
    for (const LiveFrame* frame = FirstFrame; frame; frame = frame->Next)
        count++;
    return count;
}

void LiveFrame::DestroyAll()
{
    // The lock is let go before destroy(), as the frame's own LiveFrame takes it again to unlink
    // itself.
    const auto first = [] {
        const std::lock_guard lock(FramesLock);
        return FirstFrame ? FirstFrame->Frame : nullptr;
    };
    // Reads the head anew each round, since destroying one frame may end or start others.
    while (const std::coroutine_handle<> frame = first())
        frame.destroy();
}

} // namespace Orbis
