/*
 * Shows the player's coins and gems, and lets a reveal count them up. Each player update ends in
 * SetText, which writes plain numbers. Around a purchase HoldGains sets a ceiling for the shown
 * numbers and ReleaseGains lifts it. A reveal outside a hold goes back with ResetToOldBank and
 * counts up again with the animate methods, which are given their start and amount by the caller.
 */
#include "game/widgets/topbar/CurrencyBarController.h"

#include "engine/animation/Tween.h"
#include "engine/canvas/LinearGroup.h"
#include "engine/sound/AudioClip.h"
#include "framework/application/Lookups.h"
#include "framework/motion/KinomatorBase.h"
#include "game/audio/AudioManager.h"
#include "game/widgets/ButtonController.h"
#include "game/widgets/TextController.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

static constexpr float BankCountSeconds = 1;

static void CountUp(Tween& count, TextController& label, int initial, int amount, float seconds)
{
    // Without a gain the label and a count that is under way stay as they are.
    if (amount <= 0)
        return;
    count.Kill();
    // From 120 with 30 to come the label runs from 120 to 150. The setter holds a reference to the
    // label, which has to live as long as the count.
    count = Tween::To(
        label, [initial] { return initial; }, [&label](int value) { label.SetText(fmt::to_string(value)); }, initial + amount,
        seconds);
}

/// A number that ends its plate keeps away from the round end, where a button would lie close to it.
static void ShowBuyButton(ButtonController& buyButton, bool isShown)
{
    constexpr float besideButton = 6;
    constexpr float besideNumber = 20;
    buyButton.SetActive(isShown);
    // Each button needs a group of its own above it: in a shared one the second call would
    // overwrite the padding of the first.
    const ObjectRef<HorizontalGroup> purse = buyButton.Owner().FindAbove<HorizontalGroup>();
    Edges padding = purse->Padding();
    padding.Right = isShown ? besideButton : besideNumber;
    purse->SetPadding(padding);
}

void CurrencyBarController::Describe(TypeBuilder<CurrencyBarController>& type)
{
    type.Name("Kwex.Valdor.Controller.CurrencyBarController");
    type.Base<Component>();
    type.Required("Kinomator", &CurrencyBarController::Kinomator);
    type.Required("CoinsText", &CurrencyBarController::CoinsText);
    type.Required("GemsText", &CurrencyBarController::GemsText);
    type.Required("CoinsBuyButton", &CurrencyBarController::CoinsBuyButton);
    type.Required("GemsBuyButton", &CurrencyBarController::GemsBuyButton);
    type.Required("SequencerCoins", &CurrencyBarController::SequencerCoins);
    type.Required("SequencerGems", &CurrencyBarController::SequencerGems);
    type.Required("SfxCoinGain", &CurrencyBarController::SfxCoinGain);
    type.Required("SfxGemGain", &CurrencyBarController::SfxGemGain);
    type.Required("IconCoinHolder", &CurrencyBarController::IconCoinHolder);
    type.Required("IconGemHolder", &CurrencyBarController::IconGemHolder);
}
LIST_TYPE(CurrencyBarController);

void CurrencyBarController::SetListeners(std::function<void()> onClickAddCoin, std::function<void()> onClickAddGems)
{
    // The actions of the last screen go first, so that a click can't run them beside the new ones.
    GemsBuyButton->ClearClicksActions();
    CoinsBuyButton->ClearClicksActions();
    GemsBuyButton->SetDisableAfterClick(std::move(onClickAddGems));
    CoinsBuyButton->SetDisableAfterClick(std::move(onClickAddCoin));
}

void CurrencyBarController::ShowOrHide(const CurrencyBarConfig& config)
{
    ShowBuyButton(*GemsBuyButton, config.HasGemsButton);
    ShowBuyButton(*CoinsBuyButton, config.HasCoinsButton);
    // A bar that shows already doesn't repeat its Intro, while the Outro plays on each call that
    // disables it.
    if (!Showing || !config.Enabled)
        Kinomator->PlayAnimation(config.Enabled ? KinomationPreset::Intro : KinomationPreset::Outro);
    Showing = config.Enabled;
}

void CurrencyBarController::SetInteractable(bool isInteractable)
{
    CoinsBuyButton->SetInteractable(isInteractable);
    GemsBuyButton->SetInteractable(isInteractable);
}

void CurrencyBarController::SetText(const PlayerBank& bank)
{
    // A running count would write over the new numbers at its next step.
    CoinsCount.Kill();
    GemsCount.Kill();
    CoinsText->SetText(fmt::to_string(bank.Coins));
    GemsText->SetText(fmt::to_string(bank.Gems));
}

void CurrencyBarController::OnPlayerUpdated(const Ref<IPlayerLocal>& playerLocal)
{
    const Ref<PlayerBank> bank = playerLocal->Bank;
    // The ceiling only sinks. Held at 100 coins, an update to 80 shows 80, and a later one to 130
    // still shows 80. Coins and gems are limited apart. A new bank is made because the held one is
    // at first the player's own object.
    if (MostToShow)
        MostToShow = MakeRef<PlayerBank>(std::min(MostToShow->Coins, bank->Coins), std::min(MostToShow->Gems, bank->Gems));
    SetText(MostToShow ? *MostToShow : *bank);
}

void CurrencyBarController::HoldGains()
{
    BeforePurchase = GetService<IAccountService>()->PlayerLocal()->Bank;
    MostToShow = BeforePurchase;
}

void CurrencyBarController::ReleaseGains()
{
    // Cleared first, since ResetToOldBank does nothing during a hold. With zero amounts it then
    // writes the whole present bank.
    MostToShow = nullptr;
    ResetToOldBank(0, 0);
}

PlayerBank CurrencyBarController::BankBefore(int coinsToCome, int gemsToCome) const
{
    const Ref<PlayerBank> bank = GetService<IAccountService>()->PlayerLocal()->Bank;
    // Compared by identity, not by amounts: the object that HoldGains saw can't contain the
    // purchase yet, so nothing is taken off.
    if (bank == BeforePurchase)
        return *bank;
    // With 150 coins now and 30 to come this gives 120. The floor of 0 covers a bank that holds
    // less than what is to come.
    return PlayerBank(std::max(bank->Coins - coinsToCome, 0), std::max(bank->Gems - gemsToCome, 0));
}

void CurrencyBarController::ResetToOldBank(int coinsAmount, int gemsAmount)
{
    if (!MostToShow)
        SetText(BankBefore(coinsAmount, gemsAmount));
}

void CurrencyBarController::PlayCoinsReceivedAnimation()
{
    SequencerCoins->PlayAnimation(KinomationPreset::ActionPositive);
    AudioManager::Instance()->PlaySfx(SfxCoinGain.Get());
}

void CurrencyBarController::PlayGemsReceivedAnimation()
{
    SequencerGems->PlayAnimation(KinomationPreset::ActionPositive);
    AudioManager::Instance()->PlaySfx(SfxGemGain.Get());
}

Routine CurrencyBarController::AnimateBank(int coinsInitial, int coinsAmount, int gemsInitial, int gemsAmount)
{
    // Both counts start together and last equally long, so one wait covers them. The wait is the
    // same when neither amount is above 0.
    AnimateCoinsOnBank(coinsInitial, coinsAmount, BankCountSeconds);
    AnimateGemsOnBank(gemsInitial, gemsAmount, BankCountSeconds);
    co_await Seconds(BankCountSeconds);
}

void CurrencyBarController::AnimateCoinsOnBank(int coinsInitial, int coinsAmount, float seconds)
{
    CountUp(CoinsCount, *CoinsText, coinsInitial, coinsAmount, seconds);
}

void CurrencyBarController::AnimateGemsOnBank(int gemsInitial, int gemsAmount, float seconds)
{
    CountUp(GemsCount, *GemsText, gemsInitial, gemsAmount, seconds);
}

} // namespace Kwex::Valdor
