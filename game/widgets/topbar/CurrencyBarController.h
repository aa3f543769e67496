#pragma once
#include "engine/animation/Tween.h"
#include "engine/assets/AssetRef.h"
#include "engine/objects/Component.h"
#include "engine/objects/SceneObject.h"
#include "game/Valdor.h"
#include "game/domain/player/Player.h"
#include "game/domain/player/PlayerParts.h"
#include "game/services/account/IAccountService.h"
#include "game/widgets/topbar/TopBarConfig.h"

#include <functional>

namespace Orbis {
class AudioClip;
}

namespace Kwex::Tamber {
class KinomatorBase;
}

namespace Kwex::Valdor {

class ButtonController;
class TextController;

/// The player's coins and gems, each with a button to get more.
class CurrencyBarController final : public Component, public IPlayerUpdateListener {
public:
    static void Describe(TypeBuilder<CurrencyBarController>& type);

    /// Each fires once, until they are set again.
    void SetListeners(std::function<void()> onClickAddCoin, std::function<void()> onClickAddGems);
    void ShowOrHide(const CurrencyBarConfig& config);
    void SetInteractable(bool isInteractable);

    /// Stops a count that is under way.
    void SetText(const PlayerBank& bank);
    void OnPlayerUpdated(const Ref<IPlayerLocal>& playerLocal) override;

    /// Until the release a push still lowers the numbers, but doesn't raise them.
    void HoldGains();
    void ReleaseGains();

    /// The player's bank without what of it is still to be revealed.
    PlayerBank BankBefore(int coinsToCome, int gemsToCome) const;

    // For a reveal: back to the balance before the grant, and up again as the pieces land.
    void ResetToOldBank(int coinsAmount, int gemsAmount);
    void PlayCoinsReceivedAnimation();
    void PlayGemsReceivedAnimation();
    Routine AnimateBank(int coinsInitial, int coinsAmount, int gemsInitial, int gemsAmount);
    void AnimateCoinsOnBank(int coinsInitial, int coinsAmount, float seconds);
    void AnimateGemsOnBank(int gemsInitial, int gemsAmount, float seconds);

    ObjectRef<SceneObject> IconCoinHolder;
    ObjectRef<SceneObject> IconGemHolder;

private:
    ObjectRef<KinomatorBase> Kinomator;
    ObjectRef<TextController> CoinsText;
    ObjectRef<TextController> GemsText;
    ObjectRef<ButtonController> CoinsBuyButton;
    ObjectRef<ButtonController> GemsBuyButton;
    ObjectRef<KinomatorBase> SequencerCoins;
    ObjectRef<KinomatorBase> SequencerGems;
    AssetRef<AudioClip> SfxCoinGain;
    AssetRef<AudioClip> SfxGemGain;
    Ref<PlayerBank> MostToShow;     // while gains are held
    Ref<PlayerBank> BeforePurchase; // while the player has this very one, the push with what was bought is still to come
    Tween CoinsCount;
    Tween GemsCount;
    bool Showing = false;
};

} // namespace Kwex::Valdor
