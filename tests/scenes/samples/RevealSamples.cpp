/*
 * Registers samples that show a reward or an ability upgrade over the booted game. A script puts
 * together its grant by hand, and ShowSampleGrant wraps it in a GameContent and opens the overlay,
 * so the overlay shows what it is given and not what the backend holds. The upgrade samples and
 * RevealCards also send a switch first, so that the backend's player is changed before the overlay
 * opens.
 */
#include "game/screens/abilityupgrade/AbilityUpgradeSceneData.h"
#include "game/screens/rewards/ProductReceivedSceneData.h"
#include "game/services/abilities/IAbilityService.h"
#include "tests/scenes/samples/SampleGrants.h"
#include "tests/scenes/samples/ScreenSample.h"

namespace Kwex::Valdor {

// The products come by value, because a coroutine keeps its own copy of such a parameter, while a
// reference could outlive the caller's temporary.
static Task<> ShowSampleGrant(GrantedProducts products, ProductReceivedOrigin origin = ProductReceivedOrigin::Unknown)
{
    co_return ScreenSample::OpenOverlay(MakeRef<ProductReceivedSceneData>(MakeRef<GameContent>(products), origin));
}

static Task<> ShowSampleOutfit(CharacterSkinRarity rarity)
{
    return ShowSampleGrant({.CharacterSkinContents = {SampleGrants::Outfit(rarity)}});
}

// The overlay gets the step from level - 1 to level: 3 shows 2 to 3, and 1 shows 0 to 1, the
// unlocking.
static Task<> ShowSampleUpgrade(Ref<ScreenSample> sample, int level)
{
    sample->Switch("equip Pia Tornado:" + std::to_string(level));
    const Ref<Ability> tornado = GetService<IAbilityService>()->Config()->GetAbility(AbilityName::Tornado);
    co_return sample->OpenOverlay(MakeRef<AbilityUpgradeSceneData>(tornado, level - 1, level));
}

SCREEN_SAMPLE(ProductReceived)
{
    return ShowSampleOutfit(CharacterSkinRarity::Legendary);
}

SCREEN_SAMPLE(RevealCommon)
{
    return ShowSampleOutfit(CharacterSkinRarity::Common);
}

SCREEN_SAMPLE(RevealUncommon)
{
    return ShowSampleOutfit(CharacterSkinRarity::Uncommon);
}

SCREEN_SAMPLE(RevealRare)
{
    return ShowSampleOutfit(CharacterSkinRarity::Rare);
}

SCREEN_SAMPLE(RevealEpic)
{
    return ShowSampleOutfit(CharacterSkinRarity::Epic);
}

SCREEN_SAMPLE(RevealSpecial)
{
    return ShowSampleOutfit(CharacterSkinRarity::Special);
}

// With 0 coins and 50 gems the sum is above 0, so Outfit marks the outfit as one the player had.
SCREEN_SAMPLE(RevealDuplicate)
{
    return ShowSampleGrant({.CharacterSkinContents = {SampleGrants::Outfit(CharacterSkinRarity::Epic, 0, 50)}});
}

SCREEN_SAMPLE(RevealCoins)
{
    return ShowSampleGrant({.CurrencyContents = {SampleGrants::Money(1200, 0)}}, ProductReceivedOrigin::LumoRoad);
}

SCREEN_SAMPLE(RevealGems)
{
    return ShowSampleGrant({.CurrencyContents = {SampleGrants::Money(0, 25)}});
}

SCREEN_SAMPLE(RevealConvertedCards)
{
    return ShowSampleGrant({.CardsRewards = {SampleGrants::Tornadoes(10, 100)}});
}

SCREEN_SAMPLE(RevealSlot)
{
    return ShowSampleGrant({.UnlockSlot = true});
}

SCREEN_SAMPLE(RevealModes)
{
    return ShowSampleGrant({.Features = {Feature::GameMode}});
}

SCREEN_SAMPLE(RevealRanking)
{
    return ShowSampleGrant({.Features = {Feature::Ranking}});
}

SCREEN_SAMPLE(RevealSpin)
{
    return ShowSampleGrant(
        {.SpinContents = {MakeRef<SpinContent>(SampleGrants::Outfit(CharacterSkinRarity::Epic), nullptr, nullptr)}},
        ProductReceivedOrigin::DailySpin);
}

SCREEN_SAMPLE(RevealCards)
{
    sample->Switch(R"(give Pia {"Card": "Tornado", "Cards": 3})");
    // This sets no member, but SetPlayer ends only once the account has a new Bank, so the overlay
    // waits for a push.
    co_await sample->SetPlayer("{}");
    co_await ShowSampleGrant({.CardsRewards = {SampleGrants::Tornadoes(3)}});
}

SCREEN_SAMPLE(AbilityUpgrade)
{
    return ShowSampleUpgrade(sample, 3);
}

SCREEN_SAMPLE(AbilityUnlocked)
{
    return ShowSampleUpgrade(sample, 1);
}

} // namespace Kwex::Valdor
