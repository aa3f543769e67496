/*
 * Keeps recent events in an engine system instead of in the sink, so the static Take can reach
 * them without an instance. TrackEvent adds at the back and Take empties the queue, giving one
 * line of text for each event. Without developer tools nothing is kept, and Take returns an empty
 * list.
 */
#include "framework/analytics/LoggerSink.h"

#include "engine/host/Engine.h"
#include "framework/analytics/AnalyticsService.h"
#include "framework/settings/BuildKind.h"

#include <deque>

namespace Kwex::Tamber {

namespace {

struct RecentEvents final : System {
    static constexpr std::size_t Most = 1000;

    std::deque<Ref<AnalyticsEvent>> Events;
};

} // namespace

std::vector<std::string> LoggerSink::Take()
{
    std::vector<std::string> texts;
    for (const Ref<AnalyticsEvent>& event : std::exchange(Engine::Get<RecentEvents>().Events, {})) {
        std::string& text = texts.emplace_back(event->Name);
        for (const auto& [name, value] : event->Parameters())
            if (name != AnalyticsService::SessionParameter)
                text += " " + name + "=" + value.Value.value_or("");
    }
    return texts;
}

void LoggerSink::TrackEvent(Ref<AnalyticsEvent> event)
{
    if (!HasDeveloperTools)
        return;
    std::deque<Ref<AnalyticsEvent>>& events = Engine::Get<RecentEvents>().Events;
    // Equality is enough, as each call adds just one: the 1001st event pushes out the first.
    if (events.size() == RecentEvents::Most)
        events.pop_front();
    events.push_back(std::move(event));
}

} // namespace Kwex::Tamber
