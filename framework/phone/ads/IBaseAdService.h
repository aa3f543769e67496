#pragma once
#include "engine/tasks/Task.h"
#include "framework/services/IService.h"
#include "framework/services/ServiceResponse.h"

namespace Kwex::Tamber {

/// Offers and shows the adverts of one placement.
class IPlacementService {
public:
    virtual ~IPlacementService() = default;
    virtual bool Enabled() const = 0;
};

// The four families. A placement's interface derives from one, which chooses the advertisements that it gets.
class IBaseInterstitialService : public virtual IPlacementService {};
class IBaseRewardedService : public virtual IPlacementService {};
class IBaseSwitchRewardedService : public virtual IBaseRewardedService {};
class IBaseBannerService : public virtual IPlacementService {};

class IBaseAdService : public virtual IService {
public:
    /// Starts the formats that the configuration enables. The task fails for a configuration that is refused.
    virtual Task<ServiceResponse> PrepareAndStart() = 0;

    /// A new one at each call, over the advertisement of this moment. Throws for a T that the game doesn't know.
    template <std::derived_from<IPlacementService> T>
    Ref<T> GetPlacementService()
    {
        return MakePlacementService(typeid(T), FamilyOf<T>()).template As<T>();
    }

protected:
    enum class Family { Interstitial, SwitchRewarded, Rewarded, Banner };

    virtual Ref<IPlacementService> MakePlacementService(const std::type_info& type, Family family) = 0;

private:
    template <class T>
    static constexpr Family FamilyOf()
    {
        if constexpr (std::derived_from<T, IBaseInterstitialService>) {
            return Family::Interstitial;
        } else if constexpr (std::derived_from<T, IBaseSwitchRewardedService>) {
            return Family::SwitchRewarded;
        } else if constexpr (std::derived_from<T, IBaseRewardedService>) {
            return Family::Rewarded;
        } else {
            static_assert(std::derived_from<T, IBaseBannerService>,
                "The type T is not derived from a one of the base placement service interfaces: IBaseInterstitialService, "
                "IBaseRewardedService or IBaseBannerService");
            return Family::Banner;
        }
    }
};

} // namespace Kwex::Tamber
