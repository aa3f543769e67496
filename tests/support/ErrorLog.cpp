/*
 * Puts its own sink in the console's place while the object lives and passes nothing on to the
 * former one; a mutex guards both lists, which the sink fills and the two readers copy or empty.
 */
#include "tests/support/ErrorLog.h"

#include <utility>

namespace Orbis {

ErrorLog::ErrorLog()
{
    Former = Console::Redirect([this](Severity severity, std::string_view line) {
        const std::lock_guard lock(Mutex);
        All.emplace_back(line);
        if (severity == Severity::Error)
            Errors.emplace_back(line);
    });
}

ErrorLog::~ErrorLog()
{
    Console::Redirect(std::move(Former));
}

std::vector<std::string> ErrorLog::TakeErrors()
{
    const std::lock_guard lock(Mutex);
    return std::exchange(Errors, {});
}

std::vector<std::string> ErrorLog::Lines()
{
    const std::lock_guard lock(Mutex);
    return All;
}

} // namespace Orbis
