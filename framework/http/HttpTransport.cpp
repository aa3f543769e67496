/*
 * Runs requests on one worker thread around a single libcurl multi handle. Send queues a transfer
 * under the mutex and wakes the thread, which moves it to its own map, drives it and calls Finish.
 * Abort only sets a flag that the thread's next round picks up.
 */
#include "framework/http/HttpTransport.h"

#include "engine/base/SignalStack.h"
#include "framework/http/HttpTransfer.h"

#include <curl/curl.h>

#include <map>
#include <mutex>
#include <thread>

namespace Kwex::Tamber {

class HttpTransport::Loop {
public:
    // Thread is the last member, so Run starts only when all the others exist.
    Loop() : Multi(Open()), Thread([this] { Run(); }) {}

    ~Loop()
    {
        // The flag must be set before the wake-up, or the thread could find it unset and sleep on
        // for up to a minute. After the join, Moving may be used from here.
        IsEnding = true;
        Wake();
        Thread.join();
        for (const auto& [handle, transfer] : Moving)
            curl_multi_remove_handle(Multi, handle);
        curl_multi_cleanup(Multi);
    }

    void Add(std::unique_ptr<HttpTransfer> transfer)
    {
        // Counted before the thread can see the transfer, or FinishEnded could take the unsigned
        // count below zero.
        UnderWay++;
        const std::lock_guard lock(Mutex);
        Arrived.push_back(std::move(transfer));
        Wake();
    }

    void Wake() const { curl_multi_wakeup(Multi); }

    std::atomic<std::size_t> UnderWay = 0;

private:
    static CURLM* Open()
    {
        static const CURLcode started = curl_global_init(CURL_GLOBAL_DEFAULT);
        CURLM* const multi = started == CURLE_OK ? curl_multi_init() : nullptr;
        if (!multi)
            throw InvalidOperationError("libcurl could not be started.");
        return multi;
    }

    void Run()
    {
        constexpr int LongestSleepMilliseconds = 60'000; // sockets, libcurl's timers and Wake end it sooner
        const SignalStack forCrashReports;
        while (!IsEnding) {
            TakeArrived();
            int moving = 0;
            curl_multi_perform(Multi, &moving);
            FinishEnded();
            curl_multi_poll(Multi, nullptr, 0, LongestSleepMilliseconds, nullptr);
        }
    }

    void TakeArrived()
    {
        const std::lock_guard lock(Mutex);
        for (auto& transfer : std::exchange(Arrived, {})) {
            CURL* const handle = transfer->Handle();
            curl_multi_add_handle(Multi, handle);
            Moving.emplace(handle, std::move(transfer));
        }
    }

    void FinishEnded()
    {
        // Collected first, because finishing takes entries out of Moving and removing a handle
        // invalidates its libcurl message. A transfer that is aborted but completes in the same
        // round keeps libcurl's own result.
        std::map<CURL*, CURLcode> ended;
        for (const auto& [handle, transfer] : Moving)
            if (transfer->IsAborted())
                ended[handle] = CURLE_OPERATION_TIMEDOUT;
        int left = 0;
        while (const CURLMsg* const message = curl_multi_info_read(Multi, &left))
            ended[message->easy_handle] = message->data.result;
        for (const auto& [handle, code] : ended) {
            curl_multi_remove_handle(Multi, handle);
            UnderWay--;
            // The extracted transfer lives until this statement ends, so it outlasts Finish.
            Moving.extract(handle).mapped()->Finish(code);
        }
    }

    CURLM* const Multi;
    std::mutex Mutex;
    std::vector<std::unique_ptr<HttpTransfer>> Arrived;
    std::map<CURL*, std::unique_ptr<HttpTransfer>> Moving; // the thread's own
    std::atomic<bool> IsEnding = false;
    std::thread Thread;
};

HttpTransport::HttpTransport() : Running(std::make_unique<Loop>()) {}

HttpTransport::~HttpTransport() = default;

Task<> HttpTransport::Send(Ref<KwexWebRequest> request)
{
    auto transfer = std::make_unique<HttpTransfer>(std::move(request));
    // Taken now, as the transfer is moved away below. After Stop it is dropped on return.
    const Task<> ended = transfer->Ended();
    if (Running)
        Running->Add(std::move(transfer));
    return ended;
}

void HttpTransport::Abort(KwexWebRequest& request)
{
    request.IsAborted = true;
    if (Running)
        Running->Wake();
}

void HttpTransport::Stop()
{
    // Blocks until the thread has joined.
    Running = nullptr;
}

void HttpTransport::Count(Census& census)
{
    if (Running && Running->UnderWay > 0)
        census["requests"] = Running->UnderWay;
}

} // namespace Kwex::Tamber
