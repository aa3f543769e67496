// In every program that may open a window. The thread sanitizer has a function of this name of its own.
#if !__has_feature(thread_sanitizer)

#include <ctime>
#include <dlfcn.h>
#include <pthread.h>
#include <unistd.h>

/// For Mesa's software driver, llvmpipe, which draws where there is no graphics chip, and finds this function before the system's.
/// Each frame has a lock, under which its drawing threads count themselves off. The main thread reads that count without the lock,
/// and frees both while the last of them may still hold it: that one then writes into memory which is somebody else's by now, and
/// the game ends in malloc() or free(), after hours. So whoever gives up a lock first waits until it is let go. Seen with Mesa 22.3,
/// which Debian 12 has; this may go once the driver's `lp_fence_signalled` takes the lock wherever the game runs.
///
/// Only plain locks, as the driver's are. Nobody waits for one of their own, and an abandoned one costs a second.
extern "C" int pthread_mutex_destroy(pthread_mutex_t* mutex) noexcept
{
    static const auto destroy = reinterpret_cast<int (*)(pthread_mutex_t*)>(dlsym(RTLD_NEXT, "pthread_mutex_destroy"));
    if (mutex->__data.__kind == PTHREAD_MUTEX_NORMAL) {
        int refusal = pthread_mutex_trylock(mutex);
        if (refusal && mutex->__data.__owner != gettid()) {
            timespec latest{};
            clock_gettime(CLOCK_MONOTONIC, &latest);
            latest.tv_sec++;
            refusal = pthread_mutex_clocklock(mutex, CLOCK_MONOTONIC, &latest);
        }
        if (!refusal)
            pthread_mutex_unlock(mutex);
    }
    return destroy(mutex);
}

#endif
