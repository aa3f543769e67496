#pragma once
#include "game/services/hub/ISignalRService.h"
#include "realtime/hub/BaseSignalRService.h"

namespace Kwex::Valdor {

class SignalRService final : public Realtime::BaseSignalRService, public ISignalRService, public virtual Tamber::IBootable {
public:
    explicit SignalRService(const Tamber::ServiceUtils& utils) : BaseSignalRService(utils) {}

    /// Needs the signed-in player. Once connected it never gives up, unless the server says so.
    Orbis::Task<Tamber::ServiceResponse> Start() override;
    Orbis::Task<Tamber::ServiceResponse> Stop() override;

    /// On the host that the settings name, or else on the API's.
    std::string GetEnvUrl() const;

    static Realtime::SignalRReconnectionConfig ReconnectionSchedule();
};

} // namespace Kwex::Valdor
