#if !__has_feature(thread_sanitizer) // it watches over locks itself

#include <gtest/gtest.h>

#include <atomic>
#include <chrono>
#include <dlfcn.h>
#include <future>
#include <pthread.h>
#include <thread>

namespace Orbis {
namespace {

/// The one that a driver finds, which is loaded while the program runs.
int GiveUp(pthread_mutex_t& lock)
{
    return reinterpret_cast<int (*)(pthread_mutex_t*)>(dlsym(RTLD_DEFAULT, "pthread_mutex_destroy"))(&lock);
}

TEST(DriverLocks, OneIsGivenUpOnlyOnceItsHolderHasLetGo)
{
    pthread_mutex_t lock = PTHREAD_MUTEX_INITIALIZER;
    std::atomic<bool> isLetGo = false;
    std::promise<void> isHeld;
    std::jthread holder([&] {
        pthread_mutex_lock(&lock);
        isHeld.set_value();
        std::this_thread::sleep_for(std::chrono::milliseconds(20));
        isLetGo = true;
        pthread_mutex_unlock(&lock);
    });
    isHeld.get_future().wait();
    EXPECT_EQ(GiveUp(lock), 0);
    EXPECT_TRUE(isLetGo);
}

TEST(DriverLocks, NobodyWaitsForOneOfTheirOwn)
{
    constexpr int count = 20; // a second for each would show even on a busy machine
    const auto start = std::chrono::steady_clock::now();
    for (int i = 0; i < count; i++) {
        pthread_mutex_t lock = PTHREAD_MUTEX_INITIALIZER;
        pthread_mutex_lock(&lock);
        EXPECT_EQ(GiveUp(lock), EBUSY);
        pthread_mutex_unlock(&lock);
    }
    EXPECT_LT(std::chrono::steady_clock::now() - start, std::chrono::seconds(count / 2));
}

} // namespace
} // namespace Orbis

#endif
