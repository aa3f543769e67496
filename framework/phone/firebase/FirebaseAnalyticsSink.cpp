#include "framework/phone/firebase/FirebaseAnalyticsSink.h"

#include "engine/base/Text.h"
#include "framework/analytics/AnalyticsEvent.h"
#include "framework/phone/firebase/FirebaseManager.h"

namespace Kwex::Tamber {

namespace {

constexpr std::size_t FireAnlytParamCountLimit = 25;
constexpr std::size_t FireAnlytParamNameLengthLimit = 40;
constexpr std::size_t FireAnlytParamStringValueLengthLimit = 100;

/// In UTF-16 units, of which a text never has more than bytes.
bool IsLongerThan(std::string_view text, std::size_t limit)
{
    return text.size() > limit && Utf16Length(text) > limit;
}

UsageReport ToUsageReport(const AnalyticsEvent& event)
{
    UsageReport report{event.Name};
    report.Parameters.reserve(event.Parameters().size());
    for (const auto& [name, value] : event.Parameters()) {
        if (report.Parameters.size() == FireAnlytParamCountLimit || IsLongerThan(name, FireAnlytParamNameLengthLimit))
            continue;
        if (value.IsDouble())
            report.Parameters.push_back({name, *value.DoubleValue});
        else if (value.IsLong())
            report.Parameters.push_back({name, *value.LongValue});
        else if (!value.Value)
            report.Parameters.push_back({name});
        else if (!IsLongerThan(*value.Value, FireAnlytParamStringValueLengthLimit))
            report.Parameters.push_back({name, *value.Value});
    }
    return report;
}

} // namespace

FirebaseAnalyticsSink::FirebaseAnalyticsSink(IFirebaseManager& firebase)
{
    WhenFirebaseAndUserAreKnown(
        firebase, [self = Ref(this)](bool isRunning, const std::string&) { self->EndBuffering(isRunning); });
}

void FirebaseAnalyticsSink::TrackEvent(Ref<AnalyticsEvent> event)
{
    if (Enabled)
        GetPort<IUsageReports>()->Send(ToUsageReport(*event));
    else if (Events)
        Events->push_back(ToUsageReport(*event));
}

void FirebaseAnalyticsSink::EndBuffering(bool isRunning)
{
    std::vector<UsageReport> waiting = std::exchange(Events, std::nullopt).value_or(std::vector<UsageReport>());
    if (!isRunning)
        return;
    const Ref<IUsageReports> reports = GetPort<IUsageReports>();
    reports->EnableCollection();
    Enabled = true;
    for (UsageReport& report : waiting)
        reports->Send(std::move(report));
}

} // namespace Kwex::Tamber
