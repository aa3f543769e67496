/*
 * Runs steps in the order they were queued and turns to the io_context only when none is left. The
 * executor puts steps into Waiting, Poll alternates between that queue and Io until both are idle,
 * and Run adds the blocking wait for the next event.
 */
#include "realtime/hub/BurstLoop.h"

#include <chrono>
#include <thread>
#include <utility>

namespace Kwex::Realtime {

class BurstLoop::ReadySteps final : public boost::asio::execution_context::service {
public:
    static inline boost::asio::execution_context::id id;

    struct Executor {
        boost::asio::execution_context& query(boost::asio::execution::context_t) const { return Steps->context(); }
        // Tells Asio that execute returns without having run the step, which is true as it only
        // queues it.
        static constexpr auto query(boost::asio::execution::blocking_t) { return boost::asio::execution::blocking.never; }
        bool operator==(const Executor&) const noexcept = default;

        void execute(auto step) const
        {
            if (!Steps->IsShutDown)
                Steps->Waiting.emplace_back(std::move(step));
        }

        ReadySteps* Steps;
    };

    explicit ReadySteps(boost::asio::execution_context& context) : service(context) {}

    void RunAll()
    {
        while (!Waiting.empty()) {
            // Moved out and popped before it runs, because a step may queue others.
            auto step = std::move(Waiting.front());
            Waiting.pop_front();
            std::move(step)();
        }
    }

private:
    void shutdown() override
    {
        // Set first: handlers destroyed by the clear may post further steps, which execute then
        // drops.
        IsShutDown = true;
        Waiting.clear();
    }

    std::deque<boost::asio::any_completion_handler<void()>> Waiting;
    bool IsShutDown = false;
};

BurstLoop::BurstLoop()
    : Ready(boost::asio::use_service<ReadySteps>(static_cast<boost::asio::execution_context&>(Io))),
      Steps(ReadySteps::Executor{&Ready})
{
}

void BurstLoop::Run()
{
    do {
        Poll();
        if (std::exchange(IsGathering, false) && !Io.stopped())
            std::this_thread::sleep_for(std::chrono::milliseconds(2)); // waking costs more than reading
    } while (Io.run_one());
    // A stopped context runs nothing until it is restarted, and Poll may still be called.
    Io.restart();
}

void BurstLoop::Poll()
{
    do
        Ready.RunAll();
    while (Io.poll() > 0);
}

} // namespace Kwex::Realtime
