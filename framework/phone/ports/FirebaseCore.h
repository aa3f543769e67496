#pragma once
#include "engine/tasks/Task.h"
#include "framework/phone/ports/Ports.h"

namespace Kwex::Tamber {

/// What usage reports, crash reports and push messages stand on.
class IFirebaseCore {
public:
    using Simulated = class SimulatedFirebaseCore;

    virtual ~IFirebaseCore() = default;

    /// Whether the device has what it takes. The task fails where the check does.
    virtual Task<bool> CheckAndFixDependencies() = 0;
    virtual void SetDebugLogLevel() = 0;
};

class SimulatedFirebaseCore final : public SimulatedPort, public IFirebaseCore {
public:
    enum class Check { Available, Unavailable, Fails };

    Task<bool> CheckAndFixDependencies() override;
    void SetDebugLogLevel() override { Note("firebase logs in detail"); }

    Check Dependencies = Check::Available;
};

} // namespace Kwex::Tamber
