#pragma once
#include "framework/analytics/IAnalyticsSink.h"

#include <string>
#include <vector>

namespace Kwex::Tamber {

/// Sends nothing. Outside a Release build it remembers the latest thousand events whole, also across a reset, for tests and
/// developers: each real destination leaves something out.
class LoggerSink final : public Shared, public IAnalyticsSink {
public:
    /// What came since the last call, without the session: "item_equipped item_type=Skin item_id=7".
    static std::vector<std::string> Take();

    void TrackEvent(Ref<AnalyticsEvent> event) override;
    void TakeDown() override {}
};

} // namespace Kwex::Tamber
