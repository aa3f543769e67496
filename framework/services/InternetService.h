#pragma once
#include "framework/services/BaseService.h"

#include <stop_token>

namespace Kwex::Tamber {

enum class InternetState { Ok, NotOk };

class IInternetService : public virtual IService {
public:
    /// What the last probe found; Ok before the first. Any thread may ask.
    virtual Tamber::InternetState InternetState() const = 0;
    bool HasInternet() const { return InternetState() == Tamber::InternetState::Ok; }

    /// Probes now, then every 10 seconds; after a failure in 1, 2, 4, ... 32 seconds.
    virtual void StartChecking() = 0;

    /// One probe.
    virtual Task<ServiceResponseOf<Tamber::InternetState>> CheckInternet() = 0;
};

class InternetService final : public BaseService, public IInternetService, public virtual IBootable, public IShutdownListener {
public:
    explicit InternetService(const ServiceUtils& utils) : BaseService(utils) {}

    Tamber::InternetState InternetState() const override { return State; }
    void StartChecking() override;
    Task<ServiceResponseOf<Tamber::InternetState>> CheckInternet() override;
    void Shutdown() override { ConnectionChecker.request_stop(); }

private:
    Task<> StartConnectionCheckerRoutine(std::stop_token cancel);

    std::atomic<Tamber::InternetState> State = Tamber::InternetState::Ok;
    std::stop_source ConnectionChecker;
};

} // namespace Kwex::Tamber
