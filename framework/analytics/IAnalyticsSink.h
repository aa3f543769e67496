#pragma once
#include "engine/base/Ref.h"
#include "framework/Tamber.h"

namespace Kwex::Tamber {

class AnalyticsEvent;

/// A destination of events. Called on the main thread.
class IAnalyticsSink {
public:
    virtual ~IAnalyticsSink() = default;

    /// Every event comes, as the sink's own copy; its flags tell whether it is meant for this sink.
    virtual void TrackEvent(Ref<AnalyticsEvent> event) = 0;

    /// The application goes. Nothing is sent afterwards.
    virtual void TakeDown() = 0;
};

} // namespace Kwex::Tamber
