/*
 * Runs jobs from one shared queue on up to Count threads, which start with the first job. Finish
 * lets them empty the queue before it joins them.
 */
#include "engine/tasks/Workers.h"

#include "engine/base/Console.h"
#include "engine/base/SignalStack.h"

namespace Orbis {

void Workers::Run(std::function<void()> work)
{
    const std::lock_guard lock(Mutex);
    // With all threads gone the work is dropped. While one is left it is still queued, and run,
    // since a thread leaves only on finding the queue empty under this lock.
    if (IsFinishing && Working == 0)
        return;
    for (; !IsFinishing && Working < Count; Working++)
        Threads.emplace_back([this] { Loop(); });
    Waiting.push_back({{}, std::move(work)});
    Changed.notify_one();
}

void Workers::Finish()
{
    {
        const std::lock_guard lock(Mutex);
        IsFinishing = true;
    }
    Changed.notify_all();
    // Joined without the lock, which each Loop needs to see that it should end.
    for (std::thread& thread : Threads)
        thread.join();
    Threads.clear();
}

void Workers::Loop()
{
    const SignalStack forCrashReports;
    while (true) {
        std::unique_lock lock(Mutex);
        Changed.wait(lock, [this] { return IsFinishing || !Waiting.empty(); });
        if (Waiting.empty()) {
            Working--;
            return;
        }
        const Job job = std::move(Waiting.front());
        Waiting.pop_front();
        lock.unlock();
        Guard(job.Work);
    }
}

} // namespace Orbis
