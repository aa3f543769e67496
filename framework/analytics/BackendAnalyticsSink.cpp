/*
 * Collects events for the backend in memory and sends them in batches, filled up from the store
 * first. TrackEvent starts the sending loop unless one runs or the rest after a failure isn't
 * over. An event stays in SessionAnalytics until its batch succeeds or it is handed to the store,
 * so a failure or TakeDown finds all that is unsent there. Since TakeDown can come during any
 * wait, SendEventsBatch looks at TakenDown after each co_await.
 */
#include "framework/analytics/BackendAnalyticsSink.h"

#include "engine/base/Finally.h"
#include "engine/base/Lists.h"
#include "engine/tasks/Tasks.h"
#include "framework/api/IApiCaller.h"
#include "framework/storage/DatabaseManager.h"

namespace Kwex::Tamber {

namespace {

constexpr TimeSpan RestAfterFailure = TimeSpan::FromSeconds(2);
constexpr TimeSpan OldestWorthKeeping = TimeSpan::FromDays(2); // before today began

/// An event as it travels: numbers go as their texts.
struct EventOfBatch {
    static void Describe(TypeBuilder<EventOfBatch>& type)
    {
        type.Name("Kwex.Tamber.Analytics.Service.Model.Request.AnalyticsEvent");
        type.Member("Name", &EventOfBatch::Name);
        type.Member("Date", &EventOfBatch::Date);
        type.Member("Parameters", &EventOfBatch::Parameters);
    }

    static EventOfBatch From(const Ref<AnalyticsEvent>& event)
    {
        EventOfBatch model{event->Name, event->Date};
        for (const auto& [name, value] : event->Parameters())
            model.Parameters.emplace_back(name, value.Value);
        return model;
    }

    std::string Name;
    DateTime Date;
    NamedValues<std::optional<std::string>> Parameters;
};

/// On a worker: a backlog's file has megabytes.
Task<std::vector<Ref<AnalyticsEvent>>> ReadStoredBatch(const Ref<IDatabaseManager>& store)
{
    // The lambda takes its own Ref, as the parameter is only a reference to the caller's.
    return RunOnWorker([store] { return AnalyticsEventRepository(store->CreateSession()).PegarPrimeirosCemEventos(); });
}

} // namespace

BackendAnalyticsSink::BackendAnalyticsSink(const ServiceUtils& utils)
    : DatabaseManager(utils.DatabaseManager), ApiCaller(utils.ApiCaller)
{
}

BackendAnalyticsSink::~BackendAnalyticsSink() = default;

void BackendAnalyticsSink::TrackEvent(Ref<AnalyticsEvent> event)
{
    if (TakenDown || !event->SendToBi)
        return;
    // Kept even when no attempt may start now; the running loop or a later event takes it along.
    SessionAnalytics.push_back(std::move(event));
    if (!SendingEventsBatch && Clock::Current().RealTime() >= Cooldown)
        SendEventsBatches().Forget();
}

void BackendAnalyticsSink::TakeDown()
{
    // Set first, so that a batch still waiting for its answer leaves memory and store alone when
    // it resumes.
    TakenDown = true;
    const Session session = DatabaseManager->CreateSession();
    // Includes the events of a call under way, which leave memory only after its answer.
    for (const Ref<AnalyticsEvent>& event : SessionAnalytics)
        session.Save(event);
    session.Complete();
}

Task<> BackendAnalyticsSink::SendEventsBatches()
{
    SendingEventsBatch = true;
    // Clears the flag also when a batch throws; otherwise no later event could start the loop
    // again.
    const Finally end([this] { SendingEventsBatch = false; });
    while (co_await SendEventsBatch()) {}
}

Task<bool> BackendAnalyticsSink::SendEventsBatch()
{
    const Events stored = co_await ReadStoredBatch(DatabaseManager);
    // Counted after the read, so events that came meanwhile are included. With 30 stored and 90 in
    // memory, min(90, 100 - 30) takes 70.
    const auto fromMemory = std::min(std::ssize(SessionAnalytics), AnalyticsEventRepository::BatchSize - std::ssize(stored));
    Events batch = stored;
    batch.insert(batch.end(), SessionAnalytics.begin(), SessionAnalytics.begin() + fromMemory);
    if (TakenDown || batch.empty())
        co_return false;

    const ApiResponse response = co_await ApiCaller->Call(
        AnalyticsServiceEndPointCode::Analytics_TrackEvent, HttpData().AddField("eventos", Select(batch, EventOfBatch::From)));
    if (TakenDown)
        co_return false;
    if (response.Fail()) {
        SaveFailedAndRemoveOldEvents(stored);
        Cooldown = Clock::Current().RealTime() + RestAfterFailure;
        co_return false;
    }

    // New events are appended at the end, so the first fromMemory are still those sent. If 5 came
    // during the call in the example above, 95 - 70 = 25 remain, and another batch follows.
    SessionAnalytics.erase(SessionAnalytics.begin(), SessionAnalytics.begin() + fromMemory);
    if (!stored.empty()) {
        const Session session = DatabaseManager->CreateSession();
        for (const Ref<AnalyticsEvent>& event : stored)
            session.Remove(event);
        session.CompleteLater();
    }
    // A full batch from the store means that more may lie there; a shorter one was the last.
    co_return std::ssize(stored) == AnalyticsEventRepository::BatchSize || !SessionAnalytics.empty();
}

void BackendAnalyticsSink::SaveFailedAndRemoveOldEvents(const Events& storedBatch)
{
    const Session session = DatabaseManager->CreateSession();
    // Saves all of memory, not just what was in the batch. The next attempt reads it back from the
    // store, which is why memory is cleared below.
    for (const Ref<AnalyticsEvent>& event : SessionAnalytics)
        session.Save(event);
    // The limit is a midnight in UTC: at any hour of the 10th it is the start of the 8th, so an
    // event of the 7th is removed and one of the 8th stays.
    for (const Ref<AnalyticsEvent>& event : storedBatch)
        if (event->Date < Clock::UtcNow().Date() - OldestWorthKeeping)
            session.Remove(event);
    session.CompleteLater();
    SessionAnalytics.clear();
}

} // namespace Kwex::Tamber
