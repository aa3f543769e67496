#pragma once
#include "engine/base/Colour.h"
#include "framework/phone/ads/formats/Advertisement.h"

namespace Kwex::Tamber {

/// A strip that stays while the player goes on. It is created once; the mediation then loads new creatives by itself.
class BannerMax : public Advertisement {
public:
    /// Throws for an ad unit with a time-out.
    BannerMax(Tamber::AdUnit adUnit, Ref<IAdvertisementListener> listener, BannerPosition position, Colour backgroundColor);

    bool IsReady() const override { return Ready; }
    void Dispose() override;

    void Hide();
    void Destroy();
    void ResetTimedOut() { TimedOut = false; }

    // Out of sight and back, without the shower's knowing.
    void Pause();
    void Resume();

protected:
    void DidLoad() override;
    virtual void SdkShow();

private:
    void DidShow() override;
    void DidReport(const AdReport& report) override;

    const BannerPosition Position;
    const Colour BackgroundColor;
    bool Ready = false;
    bool Destroying = false;
    bool Paused = false;
};

} // namespace Kwex::Tamber
