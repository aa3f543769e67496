#pragma once
#include "engine/tasks/Task.h"
#include "framework/analytics/AnalyticsEvent.h"
#include "framework/analytics/IAnalyticsSink.h"
#include "framework/http/ServiceCode.h"
#include "framework/services/ServiceUtils.h"
#include "framework/storage/Repository.h"

namespace Kwex::Tamber {

enum class AnalyticsServiceCode { Unknown = 50000, TrackEvent = 50101 };

struct AnalyticsServiceEndPointCode {
    static constexpr ServiceEndPointCode Analytics_TrackEvent{AnalyticsServiceCode::TrackEvent, "analytics/track"};
};

class AnalyticsEventRepository final : public BaseRepository<AnalyticsEvent> {
public:
    static constexpr int BatchSize = 100;

    using BaseRepository::BaseRepository;

    std::vector<Ref<AnalyticsEvent>> PegarPrimeirosCemEventos() const { return Repository.Where({}, -1, BatchSize); }
};

/// Takes events to the backend in batches, and keeps them in the store while that fails. It has no timer: each event starts an
/// attempt, and each success the next, stored events first. Only TakeDown waits for the disk.
class BackendAnalyticsSink final : public Shared, public IAnalyticsSink {
public:
    explicit BackendAnalyticsSink(const ServiceUtils& utils);
    ~BackendAnalyticsSink() override;

    void TrackEvent(Ref<AnalyticsEvent> event) override;
    void TakeDown() override;

private:
    using Events = std::vector<Ref<AnalyticsEvent>>;

    Task<> SendEventsBatches();

    /// True where another should follow.
    Task<bool> SendEventsBatch();
    void SaveFailedAndRemoveOldEvents(const Events& storedBatch);

    const Ref<IDatabaseManager> DatabaseManager;
    const Ref<IApiCaller> ApiCaller;
    Events SessionAnalytics; // neither sent nor stored, the oldest first
    TimeSpan Cooldown;       // in real time, which the player can't set back
    bool SendingEventsBatch = false;
    bool TakenDown = false;
};

} // namespace Kwex::Tamber
