/*
 * Takes events from any thread to the main thread, holds them until Enable, then stamps the
 * session and hands a copy to each sink. Enable sends the held events through TrackEvent again, so
 * they take the same path as later ones. SessionHandler, registered as a pause listener, decides
 * on resuming whether the session identity changes. Default parameters must be complete before
 * Enable, and Shutdown ends the flow.
 */
#include "framework/analytics/AnalyticsService.h"

#include "engine/base/Console.h"
#include "engine/tasks/Clock.h"
#include "framework/logging/Log.h"
#include "framework/threads/ThreadContext.h"

namespace Kwex::Tamber {

Task<> SessionHandler::DidPause()
{
    PauseTime = Clock::UtcNow();
    return CompletedTask();
}

Task<> SessionHandler::DidResume()
{
    // Only a longer stay counts: at a Timeout of 30, exactly 30 minutes keep the session and 31
    // begin a new one.
    if (Clock::UtcNow() - PauseTime > TimeSpan::FromMinutes(Timeout))
        StartNewSession();
    return CompletedTask();
}

AnalyticsService::AnalyticsService(
    const ServiceUtils& utils, const Ref<IBaseApplicationService>& applicationService, std::vector<Ref<IAnalyticsSink>> sinks)
    : BaseService(utils), Sinks(std::move(sinks))
{
    applicationService->RegisterPauseListener(Sessions);
}

void AnalyticsService::Enable()
{
    if (Enabled)
        throw InvalidOperationError("Tentando habilitar o AnalyticsService mais de uma vez");
    // The list is gone once Enable has run, so a service that was enabled and shut down can't be
    // enabled again.
    if (!DelayedEvents)
        throw InvalidOperationError("Tentando habilitar o AnalyticsService após um TakeDown");
    // Must be set before the loop: with the list taken out, TrackEvent would otherwise drop each
    // event.
    Enabled = true;
    const auto delayed = std::exchange(DelayedEvents, std::nullopt);
    for (const Ref<AnalyticsEvent>& event : *delayed)
        TrackEvent(event);
}

void AnalyticsService::AddDefaultParameter(
    std::string name, ValueFunction value, std::optional<std::vector<std::type_index>> sinkKinds)
{
    if (Enabled)
        throw InvalidOperationError("Defina os parâmetros padrões antes de habilitar o AnalyticsService");
    if (!value)
        throw InvalidOperationError("Valor do parâmetro não pode ser nulo");
    DefaultParameters.push_back({std::move(name), std::move(value), std::move(sinkKinds)});
}

void AnalyticsService::TrackEvent(Ref<AnalyticsEvent> event)
{
    // The lambda holds a Ref to the service, which keeps it alive until the main thread gets to
    // the event.
    if (!ThreadContext::OnMainThread())
        return ThreadContext::RunOnMainThread([self = Ref(this), event] { self->TrackEvent(event); });
    if (!Enabled) {
        // Without the list the service has been shut down after Enable, and the event is dropped.
        if (DelayedEvents)
            DelayedEvents->push_back(std::move(event));
        return;
    }
    // Stamped once, before the copies are made, so all sinks see the same session.
    AddParameterToEvent(*event);
    for (const Ref<IAnalyticsSink>& sink : Sinks) {
        IAnalyticsSink& destination = *sink;
        // The typeid of the dereferenced sink is its actual class, which the defaults' sink lists
        // are compared with. The copy is made inside Guard, so a default that fails costs just
        // this sink its event.
        Guard([&] { destination.TrackEvent(event->AddDefaultParamsToSink(DefaultParameters, typeid(destination))); });
    }
}

void AnalyticsService::AddParameterToEvent(AnalyticsEvent& event) const
{
    // An event that carries a session already keeps it; the clash is logged and the event still
    // goes out.
    try {
        event.AddParameter(SessionParameter, Sessions->SessionId.ToString());
    } catch (const ArgumentError&) {
        Log::E(this, std::current_exception());
    }
}

void AnalyticsService::Shutdown()
{
    Enabled = false;
    for (const Ref<IAnalyticsSink>& sink : Sinks)
        Guard([&] { sink->TakeDown(); });
}

} // namespace Kwex::Tamber
