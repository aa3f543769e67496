#pragma once
#include "engine/tasks/Task.h"
#include "framework/phone/ports/Ports.h"

namespace Kwex::Tamber {

enum class UserInterfaceStyle { Unknown, Light, Dark };

/// In the system's own spelling; what it doesn't know is empty.
struct DeviceFacts {
    std::string Language;
    std::string NetworkCountry;
    std::string LocaleCountry;
    std::string Product;
    std::string Model;
    int OsLevel = 0;

    /// The same at every start. Two players on one desktop each have their own.
    std::string HardwareId;

    // How its HTTP client and its browser name themselves to servers.
    std::string HttpUserAgent;
    std::string WebUserAgent;
};

/// What the device says about itself.
class IDeviceFacts {
public:
    using Simulated = class SimulatedDeviceFacts;
    static Ref<IDeviceFacts> ForDesktop();

    virtual ~IDeviceFacts() = default;
    virtual DeviceFacts Read() const = 0;
    virtual UserInterfaceStyle ReadStyle() const = 0;

    /// Empty where there is none, or the player withholds it.
    virtual Task<std::string> RequestAdvertisingId() = 0;
};

/// Steer it before the start-up: the device information reads the facts once.
class SimulatedDeviceFacts final : public SimulatedPort, public IDeviceFacts {
public:
    SimulatedDeviceFacts();

    DeviceFacts Read() const override { return Facts; }
    UserInterfaceStyle ReadStyle() const override { return Style; }
    Task<std::string> RequestAdvertisingId() override;

    DeviceFacts Facts;
    UserInterfaceStyle Style = UserInterfaceStyle::Light;
    std::string AdvertisingId;
};

} // namespace Kwex::Tamber
