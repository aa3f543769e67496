/*
 * Counts the days since an installation was made and works out which retention days it has newly
 * reached. Device supplies the count, and DeviceAnalytics compares it with the day of its previous
 * check.
 */
#include "framework/device/Device.h"

#include "engine/tasks/Clock.h"

namespace Kwex::Tamber {

void Device::Describe(TypeBuilder<Device>& type)
{
    type.Name("Kwex.Tamber.Tolvo.Domain.Device");
    type.Base<IRoot>();
    type.Member("Id", &Device::Id);
    type.Member("DateCreated", &Device::Created);
}
LIST_TYPE(Device);

Device::Device() : Created(Clock::UtcNow()) {}

// Both times are cut to their dates first: made at 23:50 and asked at 00:10, the answer is 1 after
// twenty minutes.
int Device::CohortDay() const
{
    return (Clock::UtcNow().Date() - Created.Date()).Days();
}

void DeviceAnalytics::Describe(TypeBuilder<DeviceAnalytics>& type)
{
    type.Name("Kwex.Tamber.Tolvo.Domain.DeviceAnalytics");
    type.Base<IRoot>();
    type.Member("Id", &DeviceAnalytics::Id);
    type.Member("LastRetentionDay", &DeviceAnalytics::LastRetentionDay);
}
LIST_TYPE(DeviceAnalytics);

// With LastRetentionDay 5 and today 30 this returns 7 and 30, then remembers 30, so a second call
// that day returns nothing. Days that were skipped are caught up together.
std::vector<int> DeviceAnalytics::VerificaDiasParaEvento(const IDevice& device)
{
    const int today = device.CohortDay();
    std::vector<int> reached;
    for (const int day : DiasParaEventosDeRetencao)
        if (LastRetentionDay < day && day <= today)
            reached.push_back(day);
    LastRetentionDay = today;
    return reached;
}

} // namespace Kwex::Tamber
