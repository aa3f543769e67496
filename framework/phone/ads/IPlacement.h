#pragma once
#include "engine/base/Shared.h"
#include "framework/Tamber.h"

#include <string>

namespace Kwex::Tamber {

/// A place in the game where adverts are shown.
class IPlacement : public Shared {
public:
    /// As the mediation and analytics know it.
    virtual std::string Name() const = 0;
    virtual void OnWillAttemptToShow() {}
};

class IRewardedPlacement : public IPlacement {
public:
    virtual bool AlwaysOffer() const { return false; }

    /// The advert was closed, or it failed.
    virtual void OnMediationShowCallback(bool showSuccess, bool watched) = 0;
    virtual void OfferSkipped() {}
};

class IInterstitialPlacement : public IPlacement {
public:
    virtual void OnMediationShowCallback(bool showSuccess) = 0;
};

class IBannerPlacement : public IPlacement {
public:
    virtual void OnMediationShowCallback(bool refresh) = 0;
};

} // namespace Kwex::Tamber
