#pragma once
#include "engine/base/Console.h"

#include <mutex>
#include <string>
#include <vector>

namespace Orbis {

/// Keeps what is written to the console while it lives, so that a test can read it.
class ErrorLog {
public:
    ErrorLog();
    ErrorLog(const ErrorLog&) = delete;
    ~ErrorLog();

    /// The error lines since the last call.
    std::vector<std::string> TakeErrors();

    /// All lines so far, errors too.
    std::vector<std::string> Lines();

private:
    std::mutex Mutex;
    std::vector<std::string> Errors;
    std::vector<std::string> All;
    Console::Sink Former;
};

} // namespace Orbis
