#pragma once
#include "framework/analytics/IAnalyticsSink.h"
#include "framework/phone/ports/UsageReports.h"

namespace Kwex::Tamber {

class IFirebaseManager;

/// Sends every event, whatever its flags, without the parameters that Firebase wouldn't take. Events wait until Firebase has
/// started and the player is known; where it fails to start, nothing is ever sent.
class FirebaseAnalyticsSink final : public Shared, public IAnalyticsSink {
public:
    explicit FirebaseAnalyticsSink(IFirebaseManager& firebase);

    void TrackEvent(Ref<AnalyticsEvent> event) override;
    void TakeDown() override { Enabled = false; }

private:
    void EndBuffering(bool isRunning);

    std::optional<std::vector<UsageReport>> Events{std::in_place};
    bool Enabled = false;
};

} // namespace Kwex::Tamber
