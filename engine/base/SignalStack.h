#pragma once

#include <csignal>
#include <memory>

namespace Orbis {

/// While it lives, signal handlers that ask for it run on a stack of their own on this thread, so that even an overflow of the
/// usual one can be reported. Its memory is untouched until then, and so costs nothing.
class SignalStack {
public:
    SignalStack()
    {
        const stack_t own{.ss_sp = Room.get(), .ss_size = Size};
        sigaltstack(&own, &Former);
    }

    SignalStack(const SignalStack&) = delete;
    ~SignalStack() { sigaltstack(&Former, nullptr); }

private:
    static constexpr std::size_t Size = std::size_t{512} * 1024;

    std::unique_ptr<char[]> Room = std::make_unique_for_overwrite<char[]>(Size);
    stack_t Former{};
};

} // namespace Orbis
