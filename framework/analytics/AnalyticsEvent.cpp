/*
 * Builds events, adds parameters to them, and turns them into copies for sinks or into readable
 * text. An event gets its identity when it is constructed, and its date too if it is constructed
 * with a name. Later parameters go through AddParameter, the defaults of a sink's copy included,
 * so a taken name is refused in both cases.
 */
#include "framework/analytics/AnalyticsEvent.h"

#include "engine/base/Lists.h"
#include "engine/tasks/Clock.h"

#include <fmt/format.h>

namespace Kwex::Tamber {

void AnalyticsEventParameterValue::Describe(TypeBuilder<AnalyticsEventParameterValue>& type)
{
    type.Name("Kwex.Tamber.Analytics.Domain.AnalyticsEventParameterValue");
    type.Member("Value", &AnalyticsEventParameterValue::Value);
    type.Member("DoubleValue", &AnalyticsEventParameterValue::DoubleValue);
    type.Member("LongValue", &AnalyticsEventParameterValue::LongValue);
}

AnalyticsEventParameterValue::AnalyticsEventParameterValue(double number) : Value(fmt::to_string(number)), DoubleValue(number) {}

// Not left to the double overload, because the text would show the widened number: 0.1f gives
// "0.1" here, while DoubleValue holds about 0.100000001490116.
AnalyticsEventParameterValue::AnalyticsEventParameterValue(float number) : Value(fmt::to_string(number)), DoubleValue(number) {}

AnalyticsEventParameterValue::AnalyticsEventParameterValue(std::int64_t number) : Value(fmt::to_string(number)), LongValue(number)
{
}

void AnalyticsEvent::Describe(TypeBuilder<AnalyticsEvent>& type)
{
    type.Name("Kwex.Tamber.Analytics.Domain.AnalyticsEvent");
    type.Base<IRoot>();
    type.Member("Id", &AnalyticsEvent::Id);
    type.Member("Name", &AnalyticsEvent::Name);
    type.Member("Date", &AnalyticsEvent::Date);
    type.Member("_parameters", &AnalyticsEvent::Values);
    type.Member("SendToAppsflyer", &AnalyticsEvent::SendToAppsflyer);
    type.Member("SendToBi", &AnalyticsEvent::SendToBi);
    type.Member("SendToSmartlook", &AnalyticsEvent::SendToSmartlook);
    type.Member("SendToAppsFlyerAdRevenue", &AnalyticsEvent::SendToAppsFlyerAdRevenue);
}
LIST_TYPE(AnalyticsEvent);

AnalyticsEvent::AnalyticsEvent() : BaseRoot(Guid::New()) {}

AnalyticsEvent::AnalyticsEvent(std::string name, AnalyticsParameters parameters)
    : BaseRoot(Guid::New()), Name(std::move(name)), Date(Clock::UtcNow()), Values(std::move(parameters))
{
}

void AnalyticsEvent::AddParameter(std::string name, AnalyticsEventParameterValue value)
{
    // Checked before anything is added, so the event is unchanged when this throws.
    if (Values.Find(name))
        throw ArgumentError(fmt::format("The event \"{}\" has a parameter \"{}\" already.", Name, name));
    Values.emplace_back(std::move(name), std::move(value));
}

Ref<AnalyticsEvent> AnalyticsEvent::AddDefaultParamsToSink(
    const std::vector<AnalyticsDefaultParameter>& defaults, std::type_index sink) const
{
    // The copy takes over the name, flags and parameters; what follows changes the copy alone, so
    // the same event can serve the next sink.
    const auto copy = MakeRef<AnalyticsEvent>(*this);
    copy->Id = Guid::New();
    copy->Date = Clock::UtcNow();
    // A default without a sink list goes into each copy. If the event has a parameter of that name
    // already, AddParameter throws and the caller gets no copy.
    for (const AnalyticsDefaultParameter& parameter : defaults)
        if (!parameter.Sinks || Contains(*parameter.Sinks, sink))
            copy->AddParameter(parameter.Name, parameter.ParameterValue());
    return copy;
}

// Returns the event itself, not a copy, so that several destinations can be set in one chain.
Ref<AnalyticsEvent> AnalyticsEvent::With(bool& destination, bool flag)
{
    destination = flag;
    return Ref(this);
}

std::string AnalyticsEvent::ToString() const
{
    std::string text
        = fmt::format("AnalyticsEvent: {{\n    Name: '{}',\n    Date: '{}',\n    Parameters: {{", Name, Date.ToString());
    for (const auto& [name, value] : Values)
        text += fmt::format("\n        '{}': '{}'", name, value.Value.value_or(""));
    // The closing brace moves to a line of its own only after parameters; without them the text
    // ends in "Parameters: {}" and a last line "}".
    return text + (Values.empty() ? "}\n}" : "\n    }\n}");
}

} // namespace Kwex::Tamber
