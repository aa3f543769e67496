#pragma once
#include "engine/base/DateTime.h"
#include "framework/storage/IRoot.h"
#include "framework/storage/Repository.h"

namespace Kwex::Tamber {

class IDevice {
public:
    virtual ~IDevice() = default;
    virtual Guid GetId() const = 0;
    virtual DateTime DateCreated() const = 0;

    /// The midnights (UTC) since then.
    virtual int CohortDay() const = 0;
};

/// This installation. Its first reader makes and stores it.
class Device final : public Shared, public IRoot, public IDevice {
public:
    static void Describe(TypeBuilder<Device>& type);

    static constexpr bool IsIrreplaceable = true; // the backend knows the player by it

    Device();

    Guid GetId() const override { return Id; }
    DateTime DateCreated() const override { return Created; }
    int CohortDay() const override;

private:
    Guid Id = Guid::New();
    DateTime Created;
};

/// The retention days that have been reported for a device.
class DeviceAnalytics final : public Shared, public IRoot {
public:
    static constexpr int DiasParaEventosDeRetencao[] = {1, 7, 30, 180};

    static void Describe(TypeBuilder<DeviceAnalytics>& type);

    DeviceAnalytics() = default;
    explicit DeviceAnalytics(const IDevice& device) : Id(device.GetId()) {}

    Guid GetId() const override { return Id; }

    /// Those that the device has reached since the last call. The caller stores the record.
    std::vector<int> VerificaDiasParaEvento(const IDevice& device);

private:
    Guid Id;
    int LastRetentionDay = 0;
};

using DeviceRepository = SingleRepository<Device>;
using DeviceAnalyticsRepository = SingleRepository<DeviceAnalytics>;

} // namespace Kwex::Tamber
