#include "framework/phone/ads/formats/AdvertisementFactory.h"

#include "engine/base/Random.h"
#include "engine/tasks/Tasks.h"
#include "framework/phone/ads/formats/BannerMax.h"
#include "framework/phone/ads/formats/FullScreenAdvertisement.h"
#include "framework/phone/ports/AdMediation.h"
#include "framework/settings/BuildKind.h"

#include <cstdlib>

namespace Kwex::Tamber {

namespace {

bool IsSimulated(const char* variable)
{
    const char* const value = std::getenv(variable);
    return HasDeveloperTools && value && std::string_view(value) == "1";
}

void SetSimulated(const char* variable, bool isOn)
{
    setenv(variable, isOn ? "1" : "0", 1);
}

/// What the variants share: a load without fill, and a way to report to themselves.
template <class Format>
class OrbisEditor : public Format {
public:
    using Format::Format;

protected:
    void DidLoad() override
    {
        if (IsSimulated(AdvertisementFactory::NoFillName))
            Fabricate({.Step = AdReport::Kind::LoadFailed, .Error = ErrorOf(ErrorCode::NoFill, "No Fill")}).Forget();
        else
            Format::DidLoad();
    }

    Task<> Fabricate(AdReport report, TimeSpan wait = {})
    {
        co_await Delay(wait);
        report.AdUnitId = this->AdUnit.Value;
        if (this->Reports)
            this->OnReport(report);
    }

    ErrorInfo ErrorOf(ErrorCode code, const std::string& what) const
    {
        const AdType format = this->Type();
        const std::string type = format == AdType::Inter ? "Interstitial" : format == AdType::Rwd ? "Rewarded" : "Banner";
        return {code, "Simulated " + type + " " + what, "Forced " + type + " Failure"};
    }
};

template <class Format>
class FullScreenOrbisEditor final : public OrbisEditor<Format> {
public:
    using OrbisEditor<Format>::OrbisEditor;

private:
    void DidShow() override
    {
        if (IsSimulated(AdvertisementFactory::NoCallbackName))
            return;
        if (!IsSimulated(AdvertisementFactory::SdkFailName))
            return Format::DidShow();
        const AdReport failure{.Step = AdReport::Kind::DisplayFailed,
            .Info = {.NetworkName = "dummy_network", .CreativeIdentifier = "dummy_creative", .Revenue = 0.99},
            .Error = this->ErrorOf(ErrorCode::Unspecified, "Sdk Fail")};
        this->Fabricate(failure).Forget();
    }
};

using InterstitialOrbisEditor = FullScreenOrbisEditor<InterstitialMax>;
using RewardedOrbisEditor = FullScreenOrbisEditor<RewardedMax>;

class BannerOrbisEditor final : public OrbisEditor<BannerMax> {
public:
    using OrbisEditor::OrbisEditor;

private:
    void DidLoad() override
    {
        OrbisEditor::DidLoad();
        if (IsSimulated(AdvertisementFactory::NoFillName))
            return;
        const Tamber::AdInfo info{
            .NetworkName = "Ntw_Banner", .CreativeIdentifier = Guid::New().ToDigits(), .Revenue = Random::Range(0.0F, 1.0F)};
        Fabricate({.Step = AdReport::Kind::Loaded, .Info = info}, TimeSpan::FromMilliseconds(16)).Forget();
    }

    void SdkShow() override
    {
        if (!IsSimulated(AdvertisementFactory::NoCallbackName))
            BannerMax::SdkShow();
    }
};

template <class Format, class Variant>
Ref<Advertisement> MakeFormat(const auto&... arguments)
{
    using Factory = AdvertisementFactory;
    if (IsSimulated(Factory::NoFillName) || IsSimulated(Factory::SdkFailName) || IsSimulated(Factory::NoCallbackName))
        return MakeRef<Variant>(arguments...);
    return MakeRef<Format>(arguments...);
}

} // namespace

void AdvertisementFactory::SetSimulateNoFillStatus(bool isOn)
{
    SetSimulated(NoFillName, isOn);
}

void AdvertisementFactory::SetSimulateSdkFailStatus(bool isOn)
{
    SetSimulated(SdkFailName, isOn);
}

void AdvertisementFactory::SetSimulateNoCallbackStatus(bool isOn)
{
    SetSimulated(NoCallbackName, isOn);
}

Ref<Advertisement> AdvertisementFactory::Create(const AdUnit& adUnit, const Ref<IAdvertisementListener>& listener) const
{
    switch (adUnit.Type) {
    case AdType::Inter:
        return MakeFormat<InterstitialMax, InterstitialOrbisEditor>(adUnit, listener);
    case AdType::Rwd:
        return MakeFormat<RewardedMax, RewardedOrbisEditor>(adUnit, listener);
    case AdType::Banner:
        return MakeFormat<BannerMax, BannerOrbisEditor>(adUnit, listener, BannerPosition, BackgroundColor);
    default:
        throw InvalidOperationError("Invalid AdType");
    }
}

} // namespace Kwex::Tamber
