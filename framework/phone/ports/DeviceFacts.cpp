/*
 * Gathers what the device tells about itself, on a desktop from the system's locale, uname, the
 * environment and the hardware. The simulated device starts with fixed facts, but shares
 * HardwareIdOfThisPlayer, so its identifier too depends on machine and player folder.
 */
#include "framework/phone/ports/DeviceFacts.h"

#include "engine/base/Text.h"
#include "engine/platform/Hardware.h"
#include "engine/tasks/Tasks.h"
#include "framework/utilities/CultureInfo.h"
#include "framework/utilities/Hashes.h"

#include <curl/curl.h>
#include <sys/utsname.h>

#include <cstdlib>
#include <fstream>

namespace Kwex::Tamber {

namespace {

/// Hashed, as the machine's own identifier must not leave it.
std::string HardwareIdOfThisPlayer()
{
    std::string machine;
    std::ifstream("/etc/machine-id") >> machine;
    // The folder keeps two players on one machine apart. Where the file can't be read, machine is
    // empty and the folder alone decides.
    return Md5::ComputeHash(machine + Engine::Current().Folders.Private.string());
}

class DesktopDeviceFacts final : public Shared, public IDeviceFacts {
public:
    DeviceFacts Read() const override
    {
        const CultureInfo culture = CultureInfo::OfSystem();
        // Zeroed, so that its texts are empty rather than undefined if uname fails.
        utsname system{};
        uname(&system);
        const std::string product = std::string(system.sysname) + ' ' + system.machine;
        // NetworkCountry is left out and so stays empty. OsLevel is the kernel's major number:
        // "6.8.0-generic" gives 6, and a first part that is no number gives 0.
        return {.Language = culture.Language(),
            .LocaleCountry = culture.Region(),
            .Product = product,
            .Model = Hardware::Read().Model,
            .OsLevel = ParseNumber<int>(Split(system.release, '.').at(0)).value_or(0),
            .HardwareId = HardwareIdOfThisPlayer(),
            .HttpUserAgent = std::string("curl/") + curl_version_info(CURLVERSION_NOW)->version,
            .WebUserAgent = "Mozilla/5.0 (" + product + ") KwexWebview/1.0"};
    }

    UserInterfaceStyle ReadStyle() const override
    {
        const char* const theme = std::getenv("GTK_THEME");
        if (!theme)
            return UserInterfaceStyle::Unknown;
        // Dark are names such as "NAME:dark" and "NAME-Dark". Any other theme that is set counts
        // as light.
        return ToLowerAscii(theme).ends_with("dark") ? UserInterfaceStyle::Dark : UserInterfaceStyle::Light;
    }

    /// Desktops have none.
    Task<std::string> RequestAdvertisingId() override { return CompletedTask(std::string()); }
};

} // namespace

Ref<IDeviceFacts> IDeviceFacts::ForDesktop()
{
    return MakeRef<DesktopDeviceFacts>();
}

SimulatedDeviceFacts::SimulatedDeviceFacts()
    : Facts{.Language = "en",
          .LocaleCountry = "US",
          .Product = "simulator",
          .Model = "Simulated phone",
          .OsLevel = 34,
          .HardwareId = HardwareIdOfThisPlayer(),
          .HttpUserAgent = "simulator",
          .WebUserAgent = "Mozilla/5.0 (simulator)"}
{
}

Task<std::string> SimulatedDeviceFacts::RequestAdvertisingId()
{
    Note("advertising id");
    return CompletedTask(AdvertisingId);
}

} // namespace Kwex::Tamber
