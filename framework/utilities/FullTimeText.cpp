/*
 * Cuts the text at its fraction or zone mark and appends the ticks within the second.
 */
#include "framework/utilities/FullTimeText.h"

#include <fmt/format.h>

namespace Kwex::Tamber {

std::string FullTimeText(DateTime time)
{
    const std::string text = time.ToString();
    return fmt::format("{}.{:07}", text.substr(0, text.find_first_of(".Z")), time.Ticks % TimeSpan::TicksPerSecond);
}

} // namespace Kwex::Tamber
