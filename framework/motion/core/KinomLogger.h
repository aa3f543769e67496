#pragma once
#include "engine/base/Console.h"
#include "framework/Tamber.h"

#include <fmt/format.h>

namespace Kwex::Tamber {

/// Tells what an animation passed over. Shared animations often name more than an object has, so it is silent, and
/// formats nothing, until a developer switches it on.
class KinomLogger {
public:
    inline static bool ShouldShowLog = false;

    template <class... Arguments>
    static void Warning(fmt::format_string<Arguments...> text, Arguments&&... arguments)
    {
        if (ShouldShowLog)
            Console::Warning(fmt::format(text, std::forward<Arguments>(arguments)...));
    }

    template <class... Arguments>
    static void ProgressLog(fmt::format_string<Arguments...> text, Arguments&&... arguments)
    {
        if (ShouldShowLog)
            Console::Information(fmt::format(text, std::forward<Arguments>(arguments)...));
    }
};

} // namespace Kwex::Tamber
