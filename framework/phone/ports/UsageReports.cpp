/*
 * Turns usage reports into journal lines and keeps the latest for inspection.
 */
#include "framework/phone/ports/UsageReports.h"

#include <fmt/format.h>

namespace Kwex::Tamber {

std::string UsageReport::ToString() const
{
    std::string text = Name;
    // A parameter without a value matches no branch and leaves a bare "item_id=".
    for (const auto& [name, value] : Parameters) {
        text.append(" ").append(name).append("=");
        if (const auto* const words = std::get_if<std::string>(&value))
            text += *words;
        else if (const auto* const whole = std::get_if<std::int64_t>(&value))
            text += fmt::to_string(*whole);
        else if (const auto* const real = std::get_if<double>(&value))
            text += fmt::to_string(*real);
    }
    return text;
}

void SimulatedUsageReports::Send(UsageReport report)
{
    constexpr std::size_t MostReports = 1000;
    // Written before the move below, which empties the report.
    Note("report " + report.ToString());
    if (Sent.size() == MostReports)
        Sent.pop_front();
    Sent.push_back(std::move(report));
}

} // namespace Kwex::Tamber
