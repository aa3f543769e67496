#pragma once
#include "engine/base/Colour.h"
#include "framework/phone/ads/formats/Advertisement.h"

namespace Kwex::Tamber {

/// Makes the advertisement of an ad unit's format. Outside a Release build, and while one of the variables below is "1" in the
/// environment, it makes a variant that stands in for the mediation's reports.
struct AdvertisementFactory {
    static constexpr const char* NoFillName = "TAMBER_SIMULATE_NOFILL";         // no load succeeds
    static constexpr const char* SdkFailName = "TAMBER_SIMULATE_SDKFAIL";       // a full-screen advert fails to display
    static constexpr const char* NoCallbackName = "TAMBER_SIMULATE_NOCALLBACK"; // a show never reports

    static void SetSimulateNoFillStatus(bool isOn);
    static void SetSimulateSdkFailStatus(bool isOn);
    static void SetSimulateNoCallbackStatus(bool isOn);

    Ref<Advertisement> Create(const AdUnit& adUnit, const Ref<IAdvertisementListener>& listener) const;

    Tamber::BannerPosition BannerPosition = Tamber::BannerPosition::Unknown;
    Colour BackgroundColor{0, 0, 0, 0};
};

} // namespace Kwex::Tamber
