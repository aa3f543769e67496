/*
 * Posts an action to the main queue, wrapped so that whatever it throws ends in the log and not in
 * the queue.
 */
#include "framework/threads/ThreadContext.h"

#include "framework/logging/Log.h"

namespace Kwex::Tamber {

void ThreadContext::RunOnMainThread(std::function<void()> action)
{
    Scheduler::Current().Queue.Post([action = std::move(action), place = Log::Place::current()] {
        try {
            action();
        } catch (...) {
            Log::E(std::current_exception(), place);
        }
    });
}

} // namespace Kwex::Tamber
