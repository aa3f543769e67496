#pragma once
#include "framework/phone/ports/DeviceFacts.h"

namespace Kwex::Tamber {

/// What the program runs on, as the backend wants to hear it. Read once at the start, but for the last two.
class IDeviceInfo {
public:
    virtual ~IDeviceInfo() = default;

    virtual std::string GetLanguage() const = 0; // lower case
    virtual std::string GetCountry() const = 0;  // lower case: the mobile network's, or else the locale's
    virtual std::string OsVersion() const = 0;
    virtual std::string Model() const = 0;
    virtual std::string ManufacturerModel() const = 0;
    virtual std::string Type() const = 0;
    virtual int TypeId() const = 0;
    virtual std::string HardwareId() const = 0;
    virtual std::string PhoneOrTablet() const = 0;

    /// The advertising identifier, or empty. It never fails.
    virtual Task<std::string> Idfa() = 0;
    virtual UserInterfaceStyle GetUserInterfaceStyle() const = 0;
};

namespace DeviceInfoFactory {

/// From the port IDeviceFacts and the screen. On the main thread.
Ref<IDeviceInfo> Create();

} // namespace DeviceInfoFactory

} // namespace Kwex::Tamber
