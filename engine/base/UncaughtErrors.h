#pragma once
#include <exception>

namespace Orbis {

/// The one observer of what ends in Console::Report, in place of any former. It is called on the reporting thread.
void ObserveUncaughtErrors(void (*observer)(const std::exception_ptr& error));

} // namespace Orbis
