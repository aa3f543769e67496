/*
 * Answers what the device is from facts that are read through a platform port when the object is
 * made. The advertising id and the interface style are asked of the port on each call instead, and
 * an Error from it becomes a fallback value.
 */
#include "framework/device/DeviceInfo.h"

#include "engine/base/Text.h"
#include "engine/platform/Screen.h"
#include "framework/logging/Log.h"

namespace Kwex::Tamber {

namespace {

// Taking the shorter side makes the result the same in portrait and landscape: 1080 by 2400 at 420
// dpi is about 2.57 inches, a phone; 1600 by 2560 at 320 dpi is 5, a tablet. A density of 0 skips
// the division and counts as a tablet.
bool IsPhoneSized(const Screen& screen)
{
    constexpr float NarrowestTabletInches = 2.85f;
    const auto shortSide = static_cast<float>(std::min(screen.Width(), screen.Height()));
    return screen.Dpi != 0 && shortSide / screen.Dpi < NarrowestTabletInches;
}

class DeviceInfo final : public Shared, public IDeviceInfo {
public:
    std::string GetLanguage() const override { return ToLowerAscii(Facts.Language); }
    std::string GetCountry() const override
    {
        return ToLowerAscii(IsBlank(Facts.NetworkCountry) ? Facts.LocaleCountry : Facts.NetworkCountry);
    }
    std::string OsVersion() const override { return std::to_string(Facts.OsLevel); }
    std::string Model() const override { return Facts.Model; }
    std::string ManufacturerModel() const override { return Facts.Product; }
    std::string HardwareId() const override { return Facts.HardwareId; }
    std::string PhoneOrTablet() const override { return IsPhone ? "phone" : "tablet"; }

    // The one platform that the backend knows this client by, on a desktop too.
    std::string Type() const override { return "android"; }
    int TypeId() const override { return 1; }

    Task<std::string> Idfa() override
    {
        try {
            // The await has to stay inside the try: an Error may come from the awaited task and
            // not just from the call that starts it.
            co_return co_await Port->RequestAdvertisingId();
        } catch (const Error&) {
            co_return "";
        }
    }

    // Unlike `Idfa`, a failure is logged here before the fallback is returned.
    UserInterfaceStyle GetUserInterfaceStyle() const override
    {
        try {
            return Port->ReadStyle();
        } catch (const Error&) {
            Log::E(this, std::current_exception());
            return UserInterfaceStyle::Unknown;
        }
    }

private:
    // Members are initialised in order of declaration, so Port must stay above Facts, which reads
    // through it.
    const Ref<IDeviceFacts> Port = GetPort<IDeviceFacts>();
    const DeviceFacts Facts = Port->Read();
    // Decided once, at creation; a later change of the screen does not alter it.
    const bool IsPhone = IsPhoneSized(Engine::Get<Screen>());
};

} // namespace

Ref<IDeviceInfo> DeviceInfoFactory::Create()
{
    return MakeRef<DeviceInfo>();
}

} // namespace Kwex::Tamber
