/*
 * Serves a reward track that is built once, at construction, and makes up what redeeming one of
 * its levels would grant. TrackOfAllRewards lays out the levels in a fixed order; RedeemReward
 * finds one by its number and turns its reward into granted products, with the other helpers
 * supplying skins and spin outcomes. Redeeming records nothing, so the same level can be redeemed
 * repeatedly. Skins are looked up in the character assets service at that moment, so it must be
 * there by then.
 */
#include "game/services/debug/DebugLumoRoadService.h"

#include "engine/base/Require.h"
#include "framework/application/Lookups.h"
#include "game/domain/rewards/GameContent.h"
#include "game/domain/shop/Spin.h"
#include "game/domain/skins/CharacterSkin.h"
#include "game/services/debug/MadeUpAnswer.h"
#include "game/services/skins/ICharacterAssetsLoadingService.h"
#include "game/services/skins/SkinDefinition.h"

namespace Kwex::Valdor {

namespace {

constexpr int FinestSampleSkin = 21;

// With a single category that holds a single item, the spin has just one possible prize.
Ref<Spin> SpinOfOnePrize(SpinPrizeCategoryType category, SpinPrizeCategoryItemType prize)
{
    const std::vector items{SpinPrizeCategoryItem(100, prize, 1)};
    return MakeRef<Spin>(Guid::New(), std::vector{MakeRef<SpinPrizeCategory>(category, 100.f, items)});
}

Ref<ITrackLevels> TrackOfAllRewards()
{
    std::vector<Ref<Level>> levels;
    // Appends a level and returns its empty reward for the caller to fill. The number is worked
    // out before the insert, so levels count from 1 without gaps, which RedeemReward relies on:
    // the second call gives level 2 with 1000 * 2 = 2000. The reference is to the reward object
    // and not to a vector slot, so growth of the vector doesn't disturb it.
    const auto next = [&levels]() -> LevelReward& {
        const int number = static_cast<int>(levels.size()) + 1;
        return *levels.emplace_back(MakeRef<Level>(number, 1000 * number, MakeRef<LevelReward>()))->Reward;
    };

    using enum AbilityName;
    for (const auto& [ability, amount] : {std::pair{Banana, 10}, {Tornado, 20}, {ImpactResistance, 50}, {MaxVelocity, 100}}) {
        LevelReward& cards = next();
        cards.AbilityName = ability;
        cards.CardsAmount = amount;
    }
    using Prize = SpinPrizeCategoryItemType;
    for (const Prize prize : {Prize::CardsEpic, Prize::CardsLegendary, Prize::CardsRare, Prize::CardsUncommon})
        next().Spin = SpinOfOnePrize(SpinPrizeCategoryType::AbilityCards, prize);
    using Cloud = CloudDropRarity;
    // Unknown gets a level as well, which gives a cloud drop without a known rarity.
    for (const Cloud rarity : {Cloud::Unknown, Cloud::Uncommon, Cloud::Rare, Cloud::Epic, Cloud::Legendary}) {
        LevelReward& cloud = next();
        cloud.CloudDrop = true;
        cloud.DropRarity = rarity;
    }
    // Four card levels, four spins and five cloud drops come before, so the coins are on level 14
    // and the gems on level 15.
    next().Coins = 5;
    next().Gems = 5;
    for (const Prize prize : {Prize::CharacterSkinCommon, Prize::CharacterSkinUncommon, Prize::CharacterSkinRare,
             Prize::CharacterSkinEpic, Prize::CharacterSkinLegendary, Prize::CharacterSkinSpecial})
        next().Spin = SpinOfOnePrize(SpinPrizeCategoryType::CharacterSkins, prize);
    for (const int skin : {1, 2, 8, 7, 20})
        next().SkinId = skin;
    next().Feature = Feature::Ranking;
    next().Feature = Feature::GameMode;
    // Level 29, the last of the track.
    next().SkinId = FinestSampleSkin;
    return MakeRef<ITrackLevels>(levels);
}

Ref<CharacterSkinContent> NewSkinOfNumber(int number)
{
    // The definition is dereferenced at once, so the number must be one that the loading service
    // knows.
    const Ref<SkinDefinition> definition = Tamber::GetService<ICharacterAssetsLoadingService>()->GetSkinDefinition(number);
    return MakeRef<CharacterSkinContent>(MadeUpSkin(*definition), false, 0, 0);
}

// Grants something of each kind the spin contains instead of drawing one prize. A spin with coins
// but no gems gives 10 coins and 0 gems, and null for a kind it lacks. A skin spin gives the same
// sample skin whatever rarity it offers.
Ref<SpinContent> MadeUpOutcomeOf(const Spin& spin)
{
    const auto money = MakeRef<CurrencyContent>(spin.HasCoins() ? 10 : 0, spin.HasGems() ? 40 : 0);
    return MakeRef<SpinContent>(spin.HasSkins() ? NewSkinOfNumber(FinestSampleSkin) : nullptr,
        spin.HasCoins() || spin.HasGems() ? money : nullptr,
        spin.HasAbilityCards() ? MakeRef<CardsReward>(AbilityName::Snowman, 20, 0) : nullptr);
}

} // namespace

Ref<CharacterSkin> MadeUpSkin(const SkinDefinition& definition)
{
    return MakeRef<CharacterSkin>(definition.Id, definition.InternalName, definition.Rarity, definition.Number, false);
}

DebugLumoRoadService::DebugLumoRoadService(const Tamber::ServiceUtils& utils) : GameService(utils), Track(TrackOfAllRewards()) {}

Task<ServiceResponseOf<Ref<ITrackLevels>>> DebugLumoRoadService::LoadLumoRoadTrack()
{
    throw InvalidOperationError("This method shouldn't be called on DebugLumoRoadService");
}

Task<ServiceResponseOf<Ref<IGameContent>>> DebugLumoRoadService::RedeemReward(int level)
{
    // Levels are numbered from 1 and the vector from 0, so level 29 reads index 28, and 0 or 30 is
    // refused.
    if (level < 1 || level > std::ssize(Track->Levels))
        Require::ThrowOutOfRange("level");
    const LevelReward& reward = *Track->Levels[level - 1]->Reward;

    // The currency content goes in even where the level gives neither coins nor gems.
    GrantedProducts grant{
        .CurrencyContents = {MakeRef<CurrencyContent>(reward.Coins, reward.Gems)}, .Features = {Feature::Ranking}};
    // A skin takes precedence over a spin; cards are checked separately and could accompany
    // either.
    if (reward.SkinId > 0)
        grant.CharacterSkinContents = {NewSkinOfNumber(reward.SkinId)};
    else if (reward.Spin)
        grant.SpinContents = {MadeUpOutcomeOf(*reward.Spin)};
    if (reward.AbilityName != AbilityName::Unknown)
        grant.CardsRewards = {MakeRef<CardsReward>(reward.AbilityName, reward.CardsAmount, 0)};
    co_return MadeUpAnswer(MakeRef<IGameContent>(grant), EndPoints::LumoRoad_Redeem);
}

} // namespace Kwex::Valdor
