/*
 * Turns what a level pays into the label, type, rarity and picture that its item shows.
 * RewardInfo::Of picks one reward by a fixed order of checks and passes it to a helper for that
 * kind. The helpers fetch texts, skins and abilities from services and leave the fields that don't
 * apply at their defaults. Wheels take their label and rarity from a table keyed by their headline
 * prize.
 */
#include "game/screens/lumoroad/RewardInfo.h"

#include "engine/base/Require.h"
#include "framework/application/Lookups.h"
#include "game/domain/shop/Spin.h"
#include "game/pawns/abilities/AbilityConfig.h"
#include "game/pawns/abilities/AbilityConfigManager.h"
#include "game/services/abilities/IAbilityService.h"
#include "game/services/skins/ICharacterAssetsLoadingService.h"
#include "game/services/skins/ICharacterSkinService.h"
#include "game/services/skins/SkinDefinition.h"
#include "game/services/texts/ITextService.h"

#include <fmt/format.h>

#include <algorithm>

namespace Kwex::Valdor {

namespace {

/// What a wheel's headline prize makes of it.
struct RoadWheel {
    // The key that RoadWheelOf searches by; each row has a different one.
    SpinPrizeCategoryItemType Prize;
    TextKey Label;
    CharacterSkinRarity SkinRarity = CharacterSkinRarity::Unknown;
    AbilityRarity CardRarity = AbilityRarity::Unknown;
};

const RoadWheel& RoadWheelOf(SpinPrizeCategoryItemType prize)
{
    using enum SpinPrizeCategoryItemType;
    // Static, so the reference that the function returns stays valid after the call. A new prize
    // type needs a row here, or its wheel throws below.
    static constexpr RoadWheel Wheels[] = {
        {CharacterSkinCommon, TextKey::lumo_road_spin_common, CharacterSkinRarity::Common},
        {CharacterSkinUncommon, TextKey::lumo_road_spin_uncommon, CharacterSkinRarity::Uncommon},
        {CharacterSkinRare, TextKey::lumo_road_spin_rare, CharacterSkinRarity::Rare},
        {CharacterSkinEpic, TextKey::lumo_road_spin_epic, CharacterSkinRarity::Epic},
        {CharacterSkinLegendary, TextKey::lumo_road_spin_legendary, CharacterSkinRarity::Legendary},
        {CharacterSkinSpecial, TextKey::lumo_road_spin_special, CharacterSkinRarity::Special},
        {CardsUncommon, TextKey::lumo_road_spin_card_uncommon, {}, AbilityRarity::Uncommon},
        {CardsRare, TextKey::lumo_road_spin_card_rare, {}, AbilityRarity::Rare},
        {CardsEpic, TextKey::lumo_road_spin_card_epic, {}, AbilityRarity::Epic},
        {CardsLegendary, TextKey::lumo_road_spin_card_legendary, {}, AbilityRarity::Legendary},
        {CurrencyCoins, TextKey::lumo_spin},
        {CurrencyGems, TextKey::lumo_spin},
    };
    // A linear search over a dozen rows. Coins and gems have rows of their own but share one
    // label.
    const auto wheel = std::ranges::find(Wheels, prize, &RoadWheel::Prize);
    if (wheel == std::end(Wheels))
        throw ArgumentError(fmt::format("Spin Prize Category Item Type: {} is not valid!", NameOf(prize)));
    return *wheel;
}

RewardInfo PlainRoadReward(RewardType type, TextKey label)
{
    return {.Label = GetService<ITextService>()->GetString(label), .Type = type};
}

RewardInfo RoadAmount(RewardType type, int amount, TextKey unit)
{
    // The number comes first whatever the language: 250 with a unit text of "Coins" reads "250
    // Coins".
    return {.Label = fmt::format("{} {}", amount, GetService<ITextService>()->GetString(unit)), .Type = type};
}

RewardInfo RoadSkin(int number)
{
    const Ref<SkinDefinition> skin = GetService<ICharacterAssetsLoadingService>()->GetSkinDefinition(number);
    // The rarity comes from the skin's definition, the name from the skin list. A skin missing
    // from that list keeps an empty label but still has its type and rarity.
    RewardInfo info{.Type = RewardType::Skin, .Rarity = skin->Rarity};
    for (const Ref<CharacterSkin>& listed : GetService<ICharacterSkinService>()->SkinList()->List)
        if (listed->Id == skin->Id)
            info.Label = listed->Name;
    return info;
}

RewardInfo RoadSpin(const Spin& spin, const AbilityConfigManager& abilities)
{
    // Looked up before the contents are checked, so an unlisted prize throws for each kind of
    // wheel.
    const RoadWheel& wheel = RoadWheelOf(spin.RaritySpin());
    RewardInfo info = PlainRoadReward(RewardType::Spin, wheel.Label);
    // Skins win over all else on the wheel. Coins and gems count only together: a wheel with coins
    // alone and no cards keeps its label but stays at SpinCategory::Unknown.
    if (spin.HasSkins()) {
        info.SpinCategory = SpinCategory::Skin;
        info.Rarity = wheel.SkinRarity;
    } else if (spin.HasCoins() && spin.HasGems()) {
        info.SpinCategory = SpinCategory::CoinsAndGems;
    } else if (spin.HasAbilityCards()) {
        info.SpinCategory = SpinCategory::AbilityCards;
        info.AbilityRarity = wheel.CardRarity;
        info.PictureKey = abilities.GetAbilityCard(AbilityName::DashCooldown)->Icon.Key; // stands for any card
        // The first entry's quantity is shown; further entries aren't added to it.
        info.CardAmount = spin.AbilityCards()->Items.at(0).Quantity;
    }
    return info;
}

RewardInfo RoadCards(const LevelReward& reward, const AbilityConfigManager& abilities)
{
    const Ref<ITextService> texts = GetService<ITextService>();
    // Two sources meet here: the ability service's config gives the rarity, while the card's
    // config gives the picture and the key of the translated name.
    const Ref<Ability> ability = GetService<IAbilityService>()->Config()->GetAbility(reward.AbilityName);
    const Ref<AbilityConfig> card = abilities.GetAbilityCard(*ability);
    return {.Label = texts->GetFormat(TextKey::shop_item_daily_card_offer_subtitle, texts->GetString(card->AbilityName)),
        .Type = RewardType::AbilityCard,
        .AbilityRarity = ability->Rarity,
        .PictureKey = card->Icon.Key,
        .CardAmount = reward.CardsAmount};
}

} // namespace

/// Of several things that a level pays, the first in this order stands for all.
RewardInfo RewardInfo::Of(const LevelReward& reward, const AbilityConfigManager& abilities)
{
    // Stands before the amounts, so a loop item that also carries coins is still shown as the
    // loop. None of the paths below sets Available, which stays false in the result.
    if (reward.IsLoopItem)
        return PlainRoadReward(RewardType::Loop, TextKey::lumo_road_loop_item);
    if (reward.Coins > 0)
        return RoadAmount(RewardType::Coins, reward.Coins, TextKey::shop_drop_coins);
    if (reward.Gems > 0)
        return RoadAmount(RewardType::Gems, reward.Gems, TextKey::shop_drop_gems);
    if (reward.SkinId > 0)
        return RoadSkin(reward.SkinId);
    if (reward.Spin)
        return RoadSpin(*reward.Spin, abilities);
    if (reward.Feature == Feature::Ranking)
        return PlainRoadReward(RewardType::Ranking, TextKey::event_ranking_title);
    if (reward.Feature == Feature::GameMode)
        return PlainRoadReward(RewardType::GameMode, TextKey::home_change_mode_button);
    // Reached only when nothing above matched. A level with 100 coins and a feature unknown to the
    // road shows its coins and doesn't throw.
    if (reward.Feature != Feature::Unknown)
        Require::ThrowOutOfRange("feature");
    if (reward.AbilityName != AbilityName::Unknown)
        return RoadCards(reward, abilities);
    // A level that pays nothing gives the default info, with an empty label and RewardType::None.
    if (!reward.CloudDrop)
        return {};
    RewardInfo info = PlainRoadReward(RewardType::CloudDrop, TextKey::cloud_drop_label);
    info.CloudDropRarity = reward.DropRarity;
    return info;
}

} // namespace Kwex::Valdor
