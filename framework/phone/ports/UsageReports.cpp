#include "framework/phone/ports/UsageReports.h"

namespace Kwex::Tamber {

std::string UsageReport::ToString() const
{
    std::string text = Name;
    for (const auto& [name, value] : Parameters)
        text += " " + name + "=" + value;
    return text;
}

void SimulatedUsageReports::Send(UsageReport report)
{
    constexpr std::size_t MostReports = 1000;
    Note("report " + report.ToString());
    if (Sent.size() == MostReports)
        Sent.erase(Sent.begin());
    Sent.push_back(std::move(report));
}

std::vector<std::string> SimulatedUsageReports::Take()
{
    std::vector<std::string> texts;
    for (const UsageReport& report : std::exchange(Sent, {}))
        texts.push_back(report.ToString());
    return texts;
}

} // namespace Kwex::Tamber
