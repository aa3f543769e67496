#pragma once
#include "engine/objects/Component.h"
#include "engine/objects/Event.h"
#include "game/Valdor.h"

namespace Kwex::Tamber {
class KinomatorBase;
class VoraFxUfoGenerator;
} // namespace Kwex::Tamber

namespace Kwex::Valdor {

class ButtonController;
class DailyMedalBarController;
class GameContent;
class IRewardedCloudDropService;

/// Offers one more step on the daily medal bar for an advert.
class WatchAdController final : public Component {
public:
    static void Describe(TypeBuilder<WatchAdController>& type);

    void Init(DailyMedalBarController& dailyMedalBar);
    /// Decided once, by Init.
    bool CanShowAdOffer() const { return IsOffered; }
    void Show();
    void ShowImmediately();

    /// True where the offer is fresh, and should have the player's eye for a while.
    Event<bool> OnAppeared;
    Event<> OnWatchedAds;
    Event<> OnCloudDropBonusReceived;

private:
    void ResetWatchAdButton();
    Task<> OnClickRewardedAd();
    Task<> OpenBonus(Ref<GameContent> bonus);

    ObjectRef<ButtonController> WatchAdButton;
    ObjectRef<KinomatorBase> WatchAdButtonKinom;
    ObjectRef<VoraFxUfoGenerator> UfoExtraRank;

    ObjectRef<DailyMedalBarController> DailyMedalBar;
    Ref<IRewardedCloudDropService> RewardedCloudDropService;
    bool IsOffered = false;
};

} // namespace Kwex::Valdor
