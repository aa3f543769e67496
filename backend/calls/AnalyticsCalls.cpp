#include "backend/api/Api.h"
#include "backend/world/World.h"

#include <fmt/format.h>

#include <algorithm>

namespace Kwex::Backend {

namespace {

constexpr std::size_t LargestBatch = 100;
// Anyone can register and report, so all players together may fill only so much.
constexpr std::size_t MostEventsKept = 10'000;
constexpr std::size_t LargestKept = 2 * 1024; ///< More than the game's longest.

void CheckEvent(const json::value& event)
{
    const Fields fields(event);
    const json::string* const name = fields.Get("Name").if_string();
    if (!name || name->empty())
        throw Refusal("An event's \"Name\" must be a text.");
    const json::string* const date = fields.Get("Date").if_string();
    if (!date || !date->ends_with('Z') || !DateTime::Parse(std::string_view(*date)))
        throw Refusal("An event's \"Date\" must be a moment in UTC.");
    const json::object* const parameters = fields.Get("Parameters").if_object();
    const auto isText = [](const json::key_value_pair& each) { return each.value().is_string() || each.value().is_null(); };
    if (!parameters || !std::ranges::all_of(*parameters, isText))
        throw Refusal("An event's \"Parameters\" must be an object of texts.");
}

json::value TrackEvents(Call& call, Player& player)
{
    const json::array* const batch = call.Fields.Get("eventos").if_array();
    if (!batch || batch->size() > LargestBatch)
        throw Refusal(fmt::format("The field \"eventos\" must be a list of at most {} events.", LargestBatch));
    std::ranges::for_each(*batch, CheckEvent);

    std::deque<ReportedEvent>& kept = call.World.Events;
    for (const json::value& event : *batch) {
        const Fields fields(event);
        ReportedEvent reported{player.Id, fields.Text("Date"), fields.Text("Name"), json::serialize(fields.Get("Parameters"))};
        if (reported.Name.size() + reported.Parameters.size() > LargestKept)
            continue;
        kept.push_back(std::move(reported));
        if (kept.size() > MostEventsKept)
            kept.pop_front();
    }
    return nullptr;
}

} // namespace

void AddAnalyticsCalls(Api& api)
{
    api.Add("analytics/track", TrackEvents);
}

} // namespace Kwex::Backend
