#pragma once
#include "game/services/GameService.h"
#include "game/services/analytics/EventCatalogue.h"

namespace Kwex::Tamber {
class IAnalyticsService;
}

namespace Kwex::Valdor {

/// Takes the events of the catalogue to the hub. The game reports through IValdorAnalyticsService.
class IAnalyticsEventsService : public virtual Tamber::IService {
public:
    /// Finds the hub. An event that comes before is logged and lost.
    virtual void LoadAnalytics() = 0;

    /// `Track(Events::party_leave_sent, partyId)`. A failure is logged, and goes no further.
    template <class... Kinds, class... Values>
    void Track(const Events::Declaration<Kinds...>& event, const Values&... values)
    {
        Send(event.Name, event.To, event.Fill(values...));
    }

private:
    virtual void Send(const char* name, Events::Sinks sinks, Tamber::AnalyticsParameters parameters) = 0;
};

class AnalyticsEventsService final : public GameService, public IAnalyticsEventsService {
public:
    using GameService::GameService;

    void LoadAnalytics() override;

private:
    void Send(const char* name, Events::Sinks sinks, Tamber::AnalyticsParameters parameters) override;

    Ref<Tamber::IAnalyticsService> Hub; // which holds no service in turn
};

} // namespace Kwex::Valdor
