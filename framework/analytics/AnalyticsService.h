#pragma once
#include "framework/analytics/AnalyticsEvent.h"
#include "framework/analytics/IAnalyticsSink.h"
#include "framework/services/BaseService.h"
#include "framework/services/IBaseApplicationService.h"

namespace Kwex::Tamber {

/// The hub that every event passes: it stamps the session, and gives each sink a copy. A sink's failure is logged, and costs
/// the others nothing.
class IAnalyticsService : public virtual IService {
public:
    using ValueFunction = std::function<AnalyticsEventParameterValue()>;

    /// Once. Until then events only wait in memory; they go out now, with the date and the session of now.
    virtual void Enable() = 0;

    /// Before Enable. For the sinks of these classes, or for all.
    virtual void AddDefaultParameter(
        std::string name, ValueFunction value, std::optional<std::vector<std::type_index>> sinkKinds = std::nullopt)
        = 0;

    /// From any thread.
    virtual void TrackEvent(Ref<AnalyticsEvent> event) = 0;

    virtual void ForceRenewSession() = 0;
    virtual void SetCustomSessionTimeout(int minutes) = 0;
};

/// A long stay in the background begins a new session.
class SessionHandler final : public Shared, public IPauseListener {
public:
    Task<> DidPause() override;
    Task<> DidResume() override;
    void StartNewSession() { SessionId = Guid::New(); }

    Guid SessionId = Guid::New();
    int Timeout = 30; // minutes

private:
    DateTime PauseTime;
};

class AnalyticsService final : public BaseService, public IAnalyticsService, public IShutdownListener {
public:
    static constexpr const char* SessionParameter = "session_id";

    AnalyticsService(const ServiceUtils& utils, const Ref<IBaseApplicationService>& applicationService,
        std::vector<Ref<IAnalyticsSink>> sinks);

    void Enable() override;
    void AddDefaultParameter(
        std::string name, ValueFunction value, std::optional<std::vector<std::type_index>> sinkKinds = std::nullopt) override;
    void TrackEvent(Ref<AnalyticsEvent> event) override;
    void ForceRenewSession() override { Sessions->StartNewSession(); }
    void SetCustomSessionTimeout(int minutes) override { Sessions->Timeout = minutes; }
    void Shutdown() override;

private:
    void AddParameterToEvent(AnalyticsEvent& event) const;

    const std::vector<Ref<IAnalyticsSink>> Sinks;
    const Ref<SessionHandler> Sessions = MakeRef<SessionHandler>();
    std::vector<AnalyticsDefaultParameter> DefaultParameters;
    std::optional<std::vector<Ref<AnalyticsEvent>>> DelayedEvents{std::in_place}; // absent from Enable on
    bool Enabled = false;
};

} // namespace Kwex::Tamber
