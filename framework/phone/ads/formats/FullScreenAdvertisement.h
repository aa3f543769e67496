#pragma once
#include "framework/phone/ads/formats/Advertisement.h"

namespace Kwex::Tamber {

/// Loads once, and shows once.
class FullScreenAdvertisement : public Advertisement {
public:
    bool IsReady() const override;

protected:
    using Advertisement::Advertisement;

    void DidLoad() override;
    void DidShow() override;
    void DidReport(const AdReport& report) override;
    void Close(bool failedToShow, bool watched);
};

class InterstitialMax : public FullScreenAdvertisement {
public:
    InterstitialMax(Tamber::AdUnit adUnit, Ref<IAdvertisementListener> listener)
        : FullScreenAdvertisement(std::move(adUnit), std::move(listener))
    {
    }

private:
    void DidReport(const AdReport& report) override;
};

class RewardedMax : public FullScreenAdvertisement {
public:
    RewardedMax(Tamber::AdUnit adUnit, Ref<IAdvertisementListener> listener)
        : FullScreenAdvertisement(std::move(adUnit), std::move(listener))
    {
    }

    bool Watched = false; // counts only where it is reported before the close

private:
    void DidReport(const AdReport& report) override;
};

} // namespace Kwex::Tamber
